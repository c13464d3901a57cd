-- Requests that count once, by the random number that the game gives each of them.
create table counted (
    pid integer not null,
    number integer not null,
    answered integer not null,
    reply blob,                -- null when it said no more than that all is done
    primary key (pid, number)
) without rowid;
drop table unheard;
