/*
 * Polls the system's idle time and tells the main window when the agent passes the chosen limit or
 * returns. A timer runs check, which hands its result to changeStatus, where only a real change is
 * sent. Interval, status and timer belong to one service, which starts monitoring as soon as it is
 * created and runs until dispose or "Never".
 */
import { powerMonitor } from "electron";
import { desktopAnalytics } from "../analytics/desktop-analytics";
import { type AutoAwayStatus, DesktopIpcEvent } from "../contract";
import { hostSettings } from "../launch/host-settings";
import { getMainWindow } from "../window/main-window-reference";
import { sendWindowEvent } from "../window/send-window-event";
import { AUTO_AWAY_INTERVALS, type AutoAwayInterval, DEFAULT_AUTO_AWAY_INTERVAL } from "./auto-away-intervals";

/**
 * A change can therefore be noticed up to about five seconds late.
 */
const checkIntervalMs = 5_000;

/** Notifies the page when the agent goes idle and when they return. */
export function createAutoAwayService() {
  let interval: AutoAwayInterval = hostSettings.get("AutoAwayInterval") ?? DEFAULT_AUTO_AWAY_INTERVAL;
  let status: AutoAwayStatus = "available";
  let timer: NodeJS.Timeout | null = null;

  function changeStatus(next: AutoAwayStatus): void {
    if (next === status) return;
    status = next;
    console.info(`[AutoAway] Status changed to: ${status}`);
    sendWindowEvent(getMainWindow(), DesktopIpcEvent.AutoAwayStatusChanged, { status }, { serviceName: "AutoAway" });
  }

  function check(): void {
    const limit = AUTO_AWAY_INTERVALS[interval];
    if (!limit) return;
    try {
      // The idle time comes in seconds and the limits are in milliseconds: with "5 minutes", 300
      // seconds give 300,000 and count as away, while 299 don't.
      changeStatus(powerMonitor.getSystemIdleTime() * 1000 >= limit ? "away" : "available");
    } catch (error) {
      console.warn("[AutoAway] Failed to get system idle time:", error);
    }
  }

  function start(): void {
    if (timer || interval === "Never") return;
    console.info(`[AutoAway] Starting monitoring with ${interval} interval`);
    timer = setInterval(check, checkIntervalMs);
  }

  function stop(): void {
    if (!timer) return;
    console.info("[AutoAway] Stopping monitoring");
    clearInterval(timer);
    timer = null;
  }

  start();
  return {
    getCurrentInterval: () => interval,
    getCurrentStatus: () => status,
    setInterval(next: AutoAwayInterval): void {
      if (next === interval) return;
      console.info(`[AutoAway] Interval changed: ${interval} -> ${next}`);
      desktopAnalytics.plan.menuAutoAwayChanged({ interval: next });
      console.info(`[Analytics] Tracked menu_auto_away_changed event: ${next}`);
      // start does nothing while a timer exists, so the old one has to go first.
      stop();
      interval = next;
      hostSettings.set("AutoAwayInterval", next);
      // An agent who was away is reported as back, even when the new interval is "Never" and no
      // later check could do so.
      changeStatus("available");
      start();
    },
    dispose: stop,
  };
}

export type AutoAwayService = ReturnType<typeof createAutoAwayService>;
