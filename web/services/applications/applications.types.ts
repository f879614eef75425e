/** Marketplace applications as the applications service sends them. */

export const AppWidgetPlacement = {
  /** Sections of the details panel beside chats and tickets. */
  Plugin: "plugin",
  Settings: "settings",
  Fullscreen: "fullscreen",
  MessageBox: "messagebox",
  Subscription: "subscription",
} as const;
export type AppWidgetPlacement = (typeof AppWidgetPlacement)[keyof typeof AppWidgetPlacement];

/** The product that an application extends: chats or tickets. */
export const AppProduct = { Quintaro: "quintaro", Fernholt: "fernholt" } as const;
export type AppProduct = (typeof AppProduct)[keyof typeof AppProduct];

export interface AppWidget {
  id: string;
  /** What the widget's frame loads. */
  url: string;
  placement: AppWidgetPlacement;
  /** `initialState` holds JSON. */
  shortcut?: { initialState?: string };
}

export const AppButtonAction = {
  OpenLink: "openLink",
  OpenModal: "openModal",
  OpenWidget: "openWidget",
  SendWebhook: "sendWebhook",
} as const;
export type AppButtonAction = (typeof AppButtonAction)[keyof typeof AppButtonAction];

/** An entry that an application adds to the menu of a chat. */
export interface AppButton {
  id: string;
  label: string;
  action: AppButtonAction;
  sourceUrl?: string;
  /** The id of the widget that `openWidget` opens. */
  widget?: string;
}

export interface MarketplaceApp {
  id: string;
  /** The application's URL segment; the id is used when it is empty. */
  slug: string;
  name: string;
  icons?: { small?: string };
  /** Defaults to chats. */
  product?: AppProduct;
  authorization?: { clientId?: string };
  elements?: { widgets?: AppWidget[]; buttons?: AppButton[] };
  /** The string "true" and non-zero numbers count as set. */
  customProps?: Record<string, string | number>;
  tutorialUrl?: string;
  directInstallUrl?: string;
}
