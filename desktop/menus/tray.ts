/*
 * Keeps the tray icon's tooltip and menu in line with what the page reports. The setters store the
 * latest report in module variables and rebuild the whole menu from them. A click on a choice only
 * sends a request to the main window, so the mark moves once the page reports the change through a
 * setter.
 */
import { join } from "node:path";
import { app, Menu, type MenuItemConstructorOptions, nativeImage, Tray } from "electron";
import { DesktopIpcEvent, type TrayRoutingStatus, type TrayTicketAutoAssignment } from "../contract";
import { openMainWindow } from "../window/main-window";
import { getMainWindow } from "../window/main-window-reference";
import { sendWindowEvent } from "../window/send-window-event";

const ACCEPTING = "accepting_chats";
const NOT_ACCEPTING = "not_accepting_chats";

let tray: Tray | null = null;
let routing: TrayRoutingStatus | null = null;
let tickets: TrayTicketAutoAssignment | null = null;

/** The system moves the mark on a click, but it may only move when the page reports that the change was made. */
const restoreMarks = updateTrayMenu;

/**
 * Without an agent or a status the list is empty, so spreading it into the menu adds neither
 * choices nor a separator.
 */
function getRoutingItems(): MenuItemConstructorOptions[] {
  if (!routing?.agentId || !routing.status) return [];
  const { status: current, canChangeStatus } = routing;
  // Comparing two booleans marks exactly one choice for any status: "offline" gives false === true
  // for the first and false === false for the second.
  const createItem = (label: string, status: typeof ACCEPTING | typeof NOT_ACCEPTING): MenuItemConstructorOptions => ({
    label,
    type: "radio",
    checked: (current === ACCEPTING) === (status === ACCEPTING),
    enabled: canChangeStatus,
    click: () => {
      sendWindowEvent(getMainWindow(), DesktopIpcEvent.SetRoutingStatusRequested, { status });
      restoreMarks();
    },
  });
  return [
    { type: "separator" },
    createItem("Accept Chats", ACCEPTING),
    createItem("Don't Accept Chats", NOT_ACCEPTING),
  ];
}

function getTicketItems(): MenuItemConstructorOptions[] {
  // Only null hides the entry for its value, while false shows an unchecked box. An agent who may
  // not change it sees no entry, unlike the routing choices, which stay visible but disabled.
  if (!tickets?.agentId || tickets.enabled === null || !tickets.canChange) return [];
  return [
    { type: "separator" },
    {
      label: "Auto-Assign Tickets",
      type: "checkbox",
      checked: tickets.enabled,
      // Electron has already toggled the box when this runs, so `checked` is the wanted state.
      click: ({ checked: enabled }) => {
        sendWindowEvent(getMainWindow(), DesktopIpcEvent.SetTicketAutoAssignmentRequested, { enabled });
        restoreMarks();
      },
    },
  ];
}

export function updateTrayMenu(): void {
  // A report may come before the tray exists. The setter has stored it by then, and createTray
  // shows it.
  if (!tray) return;
  tray.setToolTip(routing?.status === ACCEPTING ? "Ruxo — Accepting chats" : "Ruxo");
  tray.setContextMenu(
    Menu.buildFromTemplate([
      { label: "Open Ruxo", click: openMainWindow },
      ...getRoutingItems(),
      ...getTicketItems(),
      { type: "separator" },
      { label: "Quit Ruxo", click: () => app.quit() },
    ]),
  );
}

export function setTrayRoutingStatus(next: TrayRoutingStatus): void {
  routing = next;
  updateTrayMenu();
}

export function setTrayTicketAutoAssignment(next: TrayTicketAutoAssignment): void {
  tickets = next;
  updateTrayMenu();
}

export function createTray(): void {
  // macOS tints a template image to match the menu bar.
  const name = process.platform === "darwin" ? "trayTemplate.png" : "tray.png";
  // The module variable also keeps the Tray from being garbage collected, which would remove its
  // icon.
  tray = new Tray(nativeImage.createFromPath(join(app.getAppPath(), "images", name)));
  if (process.platform !== "darwin") tray.on("click", openMainWindow);
  updateTrayMenu();
}
