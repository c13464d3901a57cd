-- The same anew, in the order of the numbers: they begin with their time, so that what counts in one moment is written side by side.
drop table counted;
create table counted (
    number integer not null,
    pid integer not null,
    reply blob,                -- null when it said no more than that all is done
    primary key (number, pid)
) without rowid;
