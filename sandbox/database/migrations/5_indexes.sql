-- Speed up reading plans and histories, and deleting accounts.
create index on learning.chapters (user_id, language);
create index on learning.objectives (chapter_id);
create index on learning.objectives (user_id);
create index on learning.conversations (user_id, language);
create index on learning.conversations (objective_id);
create index on learning.flagged_responses (conversation_id);
create index on learning.flagged_responses (user_id);
create index on learning.practices (user_id);
create index on learning.topics (user_id, language);
