-- Wrong passwords are counted in memory, for each address that gives them.
alter table pass drop column mistakes;
alter table pass drop column locked_until;
