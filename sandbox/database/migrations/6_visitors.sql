-- Removes the rights that some Supabase projects give visitors on every new table. Row-level security would only hide
-- the rows: a change without a session would seem to succeed, and the app would not notice that its session is lost.
revoke all on user_languages, user_practiced_days, user_vocab, user_push_tokens, user_notification_settings from anon;
