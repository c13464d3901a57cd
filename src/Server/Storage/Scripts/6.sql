-- The order in which a player's levels have paid.
alter table score_level add column counted integer not null default 0;

-- Outfits that players show on a podium, the newest with the highest number.
create table outfit (
    number integer primary key autoincrement,
    activity integer not null,
    pid integer not null,
    dressup text not null,     -- as the game sent it
    picture text not null
);
create index outfit_of_player on outfit (activity, pid);
