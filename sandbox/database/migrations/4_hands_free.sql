-- The tutor finds the end of the learner's turn itself only for an app that has said it can be told so.
alter table learning.conversations add detects_turns boolean not null default false;

-- Talking without holding a button is what every learner begins with, from the onboarding on.
alter table learning.preferences alter hands_free_mode set default true;
