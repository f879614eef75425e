import type { AreaState } from "../../core/workspace";
import type { WidgetLook } from "./widget-session.types";

interface CustomerPageData {
  widgetLook: WidgetLook;
  /** The tickets that visitors have left, by the `custom_id` of their form. */
  leftTicketIds: Map<string, string>;
}

declare module "../../core/workspace" {
  interface Workspace extends CustomerPageData {}
}

export const state: AreaState<CustomerPageData> = {
  createSample: () => ({
    leftTicketIds: new Map(),
    widgetLook: {
      theme: "app",
      variant: "light",
      color: "#22664a",
      position: "right",
      launcher: "circle",
      mode: "chat",
    },
  }),
};
