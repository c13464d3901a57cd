/*
 * Checks the tables of competitions, votes, sign-ins and challenges, mostly for the order of their
 * rows. Many rules compare a row with its Next, which is null on the last one, so that row passes
 * or has a rule of its own.
 */
using Petalwheel.Tables;

namespace Petalwheel.ContentTool;

/// <summary>The tables of competitions, challenges and sign-ins.</summary>
static class EventRules
{
    const int SecondsOfDay = 86400;

    public static void Check(Findings findings)
    {
        // The values must fall strictly and end at 0, as in 50, 20, 0, so that there is a row for
        // everyone.
        new SheetRules<TableTourMatchWeight, int>(Table.TourMatchWeight, findings)
            .Must("Conditon", "the last row must hold for everyone", row => row.Next is not null || row.Conditon == 0)
            .Must("Conditon", "must fall from row to row", row => row.Next is not { } next || next.Conditon < row.Conditon);
        // Bands must join without gap or overlap: after one that ends at 3, the next starts at 4.
        new SheetRules<TableTourMatchRankReward, int>(Table.TourMatchRankReward, findings)
            .Must("RankEnd", "leaves a gap to the next row", band => band.Next is not { } next || next.RankStart == band.RankEnd + 1);
        new SheetRules<TableTourMatchReward, int>(Table.TourMatchReward, findings)
            .Counts("Id", step => step.Id).Rises("ThresholdValue", step => step.ThresholdValue);
        new SheetRules<TableTourMatchTicketCost, int>(Table.TourMatchTicketCost, findings).Counts("BoughtValue", price => price.BoughtValue);
        // Each row is compared with the first. Head is asked only while a row is being checked, so
        // there is one.
        new SheetRules<TableAvatarVoteReward, int>(Table.AvatarVoteReward, findings)
            .Must("VoteTime", "must be the same in all rows", step => step.VoteTime == Table.AvatarVoteReward.Head()!.VoteTime)
            .Rises("TotalVoteTimes", step => step.TotalVoteTimes);
        new SheetRules<TableDailyAward, int>(Table.DailyAward, findings).Rises("Number", step => step.Number);
        // A stage may lie on the last day at the latest: with 7 sign-in days, 7 passes and 8 does
        // not.
        new SheetRules<TableDailySignStage, int>(Table.DailySignStage, findings)
            .Must("Days", "lies after the last day", stage => stage.Days <= Table.DailySign.Count());

        // Groups that run longer than a day may hold challenges of any length. In the others each
        // may take 86400 seconds at most, and an id without a challenge passes here.
        new SheetRules<TableChallengeGroup, int>(Table.ChallengeGroup, findings)
            .Must("Group", "a challenge takes longer than the day it is for",
                group => group.Time > SecondsOfDay || group.Group.All(id => Table.ChallengeLib.Get(id) is not { } challenge || challenge.Time <= SecondsOfDay));
        new SheetRules<TableLevelLib, int>(Table.LevelLib, findings)
            .Must("Conditon", "the last row must hold for everyone", row => row.Next is not null || row.Conditon == 0);
    }
}
