-- A pass is a name with a password. It ties an account to a person rather than to a device.
create table pass (
    id integer primary key autoincrement,
    name text not null unique collate nocase,
    salt blob not null,
    password blob not null,
    mistakes integer not null default 0,
    locked_until integer not null default 0
);

create table pass_token (
    digest blob primary key,
    pass integer not null,
    expires integer not null
) without rowid;

create table link (
    type text not null,
    platform_id text not null,
    pid integer not null,
    primary key (type, platform_id),
    unique (type, pid)
) without rowid;

-- Devices on which somebody has shown that the platform's id is theirs.
create table proof (
    device blob not null,
    type text not null,
    platform_id text not null,
    primary key (device, type, platform_id)
) without rowid;
