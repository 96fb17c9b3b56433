-- True if the learner's app lets the tutor detect the end of a turn.
alter table learning.conversations add detects_turns boolean not null default false;

-- New learners start in hands-free mode, without holding a button.
alter table learning.preferences alter hands_free_mode set default true;
