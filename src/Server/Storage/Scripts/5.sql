-- What players have earned in competitions, by the id of the run.
create table score (
    activity integer not null,
    pid integer not null,
    score integer not null,
    reached integer not null,
    primary key (activity, pid)
) without rowid;

-- Levels that have paid already.
create table score_level (
    activity integer not null,
    pid integer not null,
    type integer not null,
    level integer not null,
    primary key (activity, pid, type, level)
) without rowid;

-- Boards of runs that are over, as JSON.
create table board (
    activity integer primary key,
    rows text not null
);
