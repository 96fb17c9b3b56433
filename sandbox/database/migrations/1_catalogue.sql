-- Tables that everybody can read, also without a session.
create table languages (
  id int primary key,
  name text not null unique,
  language_code text not null,
  native_name text not null,
  is_learning_supported boolean not null default true,
  is_native_supported boolean not null default true,
  supports_romanization boolean not null default false,
  supports_translation boolean not null default true,
  display_order int not null,
  icon_svg text
);

create table app_localizations (
  language text not null,
  version text not null,
  translations jsonb not null,
  primary key (language, version)
);

create table lesson_library (
  id int primary key,
  title text not null,
  category text not null,
  emoji text not null,
  goal text not null,
  overview text[] not null,
  additional_instructions text,
  "order" int not null
);

create table lesson_library_localizations (
  lesson_id int not null references lesson_library on delete cascade,
  language text not null,
  title text,
  goal text,
  overview text[],
  additional_instructions text,
  primary key (lesson_id, language)
);

create table roleplay_library (
  id int primary key,
  title text not null,
  category text not null,
  emoji text not null,
  user_role text not null,
  ai_role text not null,
  scenario text not null,
  "order" int not null
);

create table roleplay_library_localizations (
  roleplay_id int not null references roleplay_library on delete cascade,
  language text not null,
  title text,
  user_role text,
  ai_role text,
  scenario text,
  primary key (roleplay_id, language)
);

create table app_version_config (
  platform text primary key,
  latest_version text not null,
  min_supported_version text not null,
  forced_update_versions text[] not null default '{}',
  release_notes text not null default '',
  update_url text not null
);

do $$
declare catalogue text;
begin
  foreach catalogue in array array[
    'languages', 'app_localizations', 'lesson_library', 'lesson_library_localizations',
    'roleplay_library', 'roleplay_library_localizations', 'app_version_config'
  ] loop
    execute format('alter table %I enable row level security', catalogue);
    execute format('create policy "everyone reads" on %I for select using (true)', catalogue);
    execute format('grant select on %I to anon, authenticated', catalogue);
  end loop;
end $$;

create function get_current_timestamp() returns timestamptz language sql stable as 'select now()';
