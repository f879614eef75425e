/*
 * Checks the tray by turning the entries recorded in shownMenus into short strings, so that a
 * whole menu compares as one array. The first test passes reports to the two setters and reads
 * labels, marks and availability. The second clicks entries and reads the events that reach the
 * main window.
 */
import { expect, it } from "vitest";
import { type MenuEntry, shownMenus } from "../stand-in/menu";
import { mockLaunch, mockMainWindow } from "../testing/mock-launch";
import { createTray, setTrayRoutingStatus, setTrayTicketAutoAssignment } from "./tray";

const agentId = "me@shop.example";
/**
 * A checked entry that can't be clicked reads "Don't Accept Chats ✓ (off)", which lets one string
 * cover label, mark and availability.
 */
const describe = ({ label, type, checked, enabled }: MenuEntry) =>
  type === "separator" ? "-" : `${label}${checked ? " ✓" : ""}${enabled ? "" : " (off)"}`;
const getTray = () => [shownMenus.trayToolTip, ...shownMenus.tray.map(describe)];

it("shows what the page says the agent accepts and may change", () => {
  mockLaunch();
  createTray();
  expect(getTray()).toEqual(["Ruxo", "Open Ruxo", "-", "Quit Ruxo"]);

  setTrayRoutingStatus({ agentId, status: "offline", canChangeStatus: false });
  setTrayTicketAutoAssignment({ agentId, enabled: null, canChange: true });
  // "offline" isn't accepting, so the second choice has the mark. The ticket entry is missing
  // along with its separator, because enabled is null, even though canChange is true.
  const choices = ["Accept Chats (off)", "Don't Accept Chats ✓ (off)"];
  expect(getTray()).toEqual(["Ruxo", "Open Ruxo", "-", ...choices, "-", "Quit Ruxo"]);

  setTrayRoutingStatus({ agentId, status: "accepting_chats", canChangeStatus: true });
  setTrayTicketAutoAssignment({ agentId, enabled: true, canChange: true });
  expect(getTray()).toEqual([
    "Ruxo — Accepting chats",
    "Open Ruxo",
    "-",
    "Accept Chats ✓",
    "Don't Accept Chats",
    "-",
    "Auto-Assign Tickets ✓",
    "-",
    "Quit Ruxo",
  ]);
});

it("asks the page for what the agent picks", () => {
  mockLaunch();
  const { events } = mockMainWindow();
  createTray();
  setTrayRoutingStatus({ agentId, status: "accepting_chats", canChangeStatus: true });
  setTrayTicketAutoAssignment({ agentId, enabled: true, canChange: true });
  for (const label of ["Don't Accept Chats", "Auto-Assign Tickets"]) {
    shownMenus.tray.find((item) => item.label === label)?.click();
  }
  // Both requests carry the wanted state: the checkbox was on, so its click asks for false.
  expect(events).toEqual([
    ["set-routing-status-requested", { status: "not_accepting_chats" }],
    ["set-ticket-auto-assignment-requested", { enabled: false }],
  ]);
  // The page hasn't confirmed either change, and may refuse them.
  expect(getTray().filter((item) => item.includes("✓"))).toEqual(["Accept Chats ✓", "Auto-Assign Tickets ✓"]);
});
