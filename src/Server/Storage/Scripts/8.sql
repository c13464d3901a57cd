-- The best time of each player in a timed level, in milliseconds.
create table level_time (
    activity integer not null,
    level integer not null,
    pid integer not null,
    time integer not null,
    reached integer not null,
    primary key (activity, level, pid)
) without rowid;
