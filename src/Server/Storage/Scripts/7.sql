-- What players have sent to a contest of outfits. Another outfit replaces the first one, and begins without likes.
create table contest_entry (
    activity integer not null,
    pid integer not null,
    dressup text not null,     -- the numbers of the clothes
    sent integer not null,
    primary key (activity, pid)
) without rowid;

-- What players have thought of the outfits of others.
create table contest_vote (
    activity integer not null,
    pid integer not null,
    voted integer not null,    -- whose outfit it was; also invented players
    liked integer not null,
    primary key (activity, pid, voted)
) without rowid;
