-- Times are Unix seconds of the server's clock. Digests are SHA-256.

create table account (
    pid integer primary key autoincrement,
    created integer not null,
    region text not null,
    blocked integer not null default 0,
    nick_name text not null default '',
    head_icon integer not null default 0,
    seen integer not null,
    returned integer not null default 0,   -- when the player last came back, and after how many days
    days_away integer not null default 0
);
insert into sqlite_sequence (name, seq) values ('account', 10000);

create table device (
    digest blob primary key,
    pid integer not null
) without rowid;

create table session (
    digest blob primary key,
    pid integer not null,
    device blob not null,
    address text not null,
    used integer not null,
    read_only integer not null default 0,
    replaced integer not null default 0    -- the account was opened on another device since
) without rowid;
create index session_of_account on session (pid);

create table save (
    pid integer primary key,
    version integer not null,
    device blob not null,
    saved integer not null,
    size integer not null,
    document blob not null
);

create table save_copy (
    id integer primary key autoincrement,
    pid integer not null,
    reason text not null,
    version integer not null,
    device blob not null,
    saved integer not null,
    size integer not null,
    document blob not null
);
create index copy_of_account on save_copy (pid);

create table unheard (
    id integer primary key,
    pid integer not null,
    request blob not null,
    reply blob not null,
    answered integer not null
);
create index unheard_of_account on unheard (pid);

create table mail (
    id integer primary key autoincrement,
    pid integer not null,
    source text not null,
    title text not null,
    content text not null,
    attachment text not null,
    sent integer not null,
    deleted integer not null default 0,
    unique (pid, source)
);

create table sheet_version (
    version integer primary key,
    digest blob not null
);

create table note (
    name text primary key,
    value text not null
) without rowid;
