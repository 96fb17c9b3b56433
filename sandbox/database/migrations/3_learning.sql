-- Data of learners that only the app's HTTP API uses, with the learner's rights.
-- The REST endpoints do not offer this schema.
create schema learning;
grant usage on schema learning to authenticated;

create table learning.users (
  id uuid primary key default auth.uid() references auth.users on delete cascade,
  created_at timestamptz not null default now(),
  email text not null,
  full_name text,
  native_language text,
  timezone text,
  convo_tutorial boolean not null default false,
  show_lesson_tip boolean not null default true,
  display_name text,
  appsflyer_id text
);

create table learning.preferences (
  id bigint generated always as identity,
  user_id uuid primary key default auth.uid() references auth.users on delete cascade,
  tutor_voice text not null default 'sage' check (tutor_voice in ('sage', 'verse', 'coral', 'ash')),
  language_preferences jsonb default '{}',
  hands_free_mode boolean not null default false,
  show_tip boolean not null default true,
  show_subtitles boolean not null default true,
  teaching_style text not null default 'balanced' check (teaching_style in ('encouraging', 'balanced', 'strict'))
);

create table learning.plans (
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  language text not null,
  goal text not null,
  level int not null,
  draft_chapters text[] not null,
  insights jsonb,
  ready_at timestamptz not null default now(),
  primary key (user_id, language)
);

create table learning.chapters (
  id bigint primary key generated always as identity,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  language text not null,
  title text not null,
  description text not null,
  status text not null default 'active' check (status in ('active', 'completed', 'stopped')),
  -- False for chapters of a replaced plan: they stay in the history, but do not count as progress.
  in_plan boolean not null default true,
  vocab_count int not null,
  phrase_count int not null
);
create unique index one_active_chapter on learning.chapters (user_id, language) where status = 'active';

create table learning.objectives (
  id bigint primary key generated always as identity,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  chapter_id bigint not null references learning.chapters on delete cascade,
  order_index int not null,
  title text not null,
  emoji text not null,
  status text not null check (status in ('inactive', 'active', 'completed', 'stopped')),
  completed_at timestamptz
);

create table learning.conversations (
  id bigint primary key generated always as identity,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  kind text not null,
  language text not null,
  native_language text not null,
  level int not null,
  voice text not null,
  title text,
  objective_id bigint references learning.objectives on delete set null,
  details jsonb not null default '{}',
  transcript jsonb not null default '[]',
  conversation_status text not null default 'created',
  duration int,
  created_at timestamptz not null default now(),
  ended_at timestamptz
);

create table learning.flagged_responses (
  id bigint primary key generated always as identity,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  conversation_id bigint not null references learning.conversations on delete cascade,
  response text not null,
  mode text not null
);

create table learning.practices (
  id bigint primary key generated always as identity,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  type text not null,
  language text not null,
  duration int not null,
  practiced_at timestamptz not null default now()
);

create table learning.topics (
  id bigint primary key generated always as identity,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  language text not null,
  source_text text not null,
  mode text not null,
  title text not null,
  icon text not null,
  preview text not null,
  roleplay_user_role text,
  roleplay_ai_role text,
  created_at timestamptz not null default now(),
  last_used_at timestamptz not null default now()
);

do $$
declare owned record;
begin
  for owned in select table_name as name, case table_name when 'users' then 'id' else 'user_id' end as owner
    from information_schema.tables where table_schema = 'learning'
  loop
    execute format('alter table learning.%I enable row level security', owned.name);
    execute format(
      'create policy "learners reach their own rows" on learning.%I to authenticated
       using (%I = auth.uid()) with check (%I = auth.uid())', owned.name, owned.owner, owned.owner);
    execute format('grant select, insert, update, delete on learning.%I to authenticated', owned.name);
  end loop;
end $$;
