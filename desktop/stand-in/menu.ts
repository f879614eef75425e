/*
 * Builds menus as plain data that can be read and clicked without a system menu.
 * `buildFromTemplate` turns a template into entries, and the application, a tray or `popup` then
 * puts them into `shownMenus`. Clicking an entry updates its mark, runs its handler and emits
 * `change` on `menuChanges`.
 */
import { EventEmitter } from "node:events";
import type { MenuItemConstructorOptions } from "electron";

export interface MenuEntry {
  label: string;
  type: string;
  enabled: boolean;
  checked: boolean;
  submenu: MenuEntry[];
  click: () => void;
}

/**
 * `getSiblings` is a function because the list that holds the entry does not exist until all its
 * entries are made.
 */
function createEntry(options: MenuItemConstructorOptions, getSiblings: () => MenuEntry[]): MenuEntry {
  const { label = "", submenu, click, enabled = true, checked = false } = options;
  const entry: MenuEntry = {
    label,
    type: options.type ?? (submenu ? "submenu" : "normal"),
    enabled,
    checked,
    submenu: Array.isArray(submenu) ? createEntries(submenu) : [],
    click() {
      if (!entry.enabled) return;
      // The system moves the mark before the click handler runs.
      if (entry.type === "checkbox") entry.checked = !entry.checked;
      // With A marked, clicking B clears A and marks B. Clicking B again leaves it marked.
      if (entry.type === "radio") for (const other of getSiblings()) other.checked = other === entry;
      click?.(entry as never, undefined, {} as never);
      menuChanges.emit("change");
    },
  };
  return entry;
}

/** Without what the system does by itself, such as to copy or to zoom. */
function createEntries(template: MenuItemConstructorOptions[]): MenuEntry[] {
  // An entry with a role but no submenu is dropped: `{ role: "copy" }` disappears, while a
  // separator without a role stays.
  const entries: MenuEntry[] = template
    .filter(({ role, submenu }) => submenu || !role)
    .map((options) => createEntry(options, () => entries));
  return entries;
}

/** The menus that the system would show. */
export const shownMenus: { application: MenuEntry[]; tray: MenuEntry[]; trayToolTip: string; context: MenuEntry[] } = {
  application: [],
  tray: [],
  trayToolTip: "",
  context: [],
};

export const menuChanges = new EventEmitter<{ change: [] }>();

export const Menu = {
  buildFromTemplate(template: MenuItemConstructorOptions[]) {
    const items = createEntries(template);
    return {
      items,
      // The entries stay in `context` until another menu pops up.
      popup() {
        shownMenus.context = items;
      },
    };
  },
  setApplicationMenu({ items }: { items: MenuEntry[] }) {
    shownMenus.application = items;
    menuChanges.emit("change");
  },
};

export class Tray extends EventEmitter {
  setToolTip(text: string): void {
    shownMenus.trayToolTip = text;
  }
  setContextMenu({ items }: { items: MenuEntry[] }): void {
    shownMenus.tray = items;
    menuChanges.emit("change");
  }
}
