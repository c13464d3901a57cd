-- Words that players do not want to see in the game, each player's vote once.
create table word_report (
    word text not null,
    pid integer not null,
    primary key (word, pid)
) without rowid;
