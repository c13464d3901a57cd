-- The daily sign-in: the last game day that was claimed, how many of the present run, and how many ever.
create table attendance (
    pid integer primary key,
    day integer not null,
    days integer not null,
    total integer not null
);
