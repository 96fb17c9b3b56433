-- Data of learners that the app reads and writes directly.
create table user_languages (
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  language text not null,
  level int not null check (level between 1 and 5),
  is_active boolean not null default false,
  goal text,
  daily_learning_goal text,
  target_area text,
  created_at timestamptz not null default now(),
  primary key (user_id, language)
);
create unique index one_active_language on user_languages (user_id) where is_active;

create table user_practiced_days (
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  practiced_day date not null,
  primary key (user_id, practiced_day)
);

create table user_vocab (
  id bigint primary key generated always as identity,
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  language text not null,
  text text not null,
  type text check (type in ('word', 'phrase', 'sentence')),
  translation text,
  romanization text,
  tags text[],
  mastered boolean not null default false,
  usage_context text,
  usage_context_translation text,
  created_at timestamptz not null default now()
);
create index on user_vocab (user_id, language);

create table user_push_tokens (
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  token text not null,
  platform text not null,
  last_seen timestamptz not null default now(),
  primary key (user_id, token)
);

create table user_notification_settings (
  user_id uuid not null default auth.uid() references auth.users on delete cascade,
  type text not null,
  enabled boolean not null default true,
  smart_scheduling boolean not null default true,
  preferred_time text,
  timezone text,
  updated_at timestamptz not null default now(),
  primary key (user_id, type)
);

do $$
declare owned text;
begin
  foreach owned in array array[
    'user_languages', 'user_practiced_days', 'user_vocab', 'user_push_tokens', 'user_notification_settings'
  ] loop
    execute format('alter table %I enable row level security', owned);
    execute format(
      'create policy "learners reach their own rows" on %I to authenticated
       using (user_id = auth.uid()) with check (user_id = auth.uid())', owned);
    execute format('grant select, insert, update, delete on %I to authenticated', owned);
  end loop;
end $$;

-- Returns the total number of saved words at the end of each of the last eight weeks.
create function get_cumulative_weekly_vocab_usage(p_user_id uuid, p_language text)
returns table (week_start text, cumulative_vocab_count int) language sql stable as $$
  select to_char(week, 'YYYY-MM-DD'), count(word.id)::int
  from generate_series(date_trunc('week', now()) - interval '7 weeks', date_trunc('week', now()), '1 week') week
  left join user_vocab word
    on word.user_id = p_user_id and word.language = p_language and word.created_at < week + interval '1 week'
  group by week order by week
$$;
