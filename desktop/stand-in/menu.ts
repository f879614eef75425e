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

function createEntry(options: MenuItemConstructorOptions): MenuEntry {
  const { label, role, submenu, click, enabled = true, checked = false } = options;
  const entry: MenuEntry = {
    label: label ?? role ?? "",
    type: options.type ?? (submenu ? "submenu" : "normal"),
    enabled,
    checked,
    submenu: Array.isArray(submenu) ? submenu.map(createEntry) : [],
    click() {
      if (!entry.enabled) return;
      // The system toggles the check mark before the click handler runs.
      if (entry.type === "checkbox") entry.checked = !entry.checked;
      click?.(entry as never, undefined, {} as never);
    },
  };
  return entry;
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
    const items = template.map(createEntry);
    return {
      items,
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
