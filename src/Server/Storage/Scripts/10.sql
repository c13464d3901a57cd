-- How far a player is in the story, by the last save.
alter table account add column story_level integer not null default 0;

create index vote_on_outfit on contest_vote (activity, voted, liked);
