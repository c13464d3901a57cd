/*
 * Prepares the story pack's page by adding tasks 10001 to 10050 to the finished list before the
 * areas are initialised, then begins a rehearsal and shows it. Another sample opens a tip alone.
 */
using Petalwheel.DevTools;

namespace Petalwheel.Events;

static class BeachCutSceneSamples
{
    const int OpensCove = 10050;

    [Sample("Activity/Beach/UIBeachCutSceneActivity")]
    static void NotYetBought()
    {
        for (var task = 10001; task <= OpensCove; task++)
            DataManager.taskInfo.AddTaskIdToFinishedList(task);

        AreaManager.Instance.init();
        var night = ActivityManager.Instance.BeachCutSceneActivityLogic;
        EventRehearsal.Begin(night, days: 12);
        night.Show();
    }

    [Sample("UIEnterLevelTip/Night")]
    static void WhatTheStarsAreFor() => UIEnterLevelTip.Open(Const.ActivityUIPath + "CommonUI/19");
}
