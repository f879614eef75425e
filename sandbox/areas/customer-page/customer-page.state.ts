import type { AreaState } from "../../core/workspace";
import type { WidgetLook } from "./widget-session.types";

interface CustomerPageData {
  widgetLook: WidgetLook;
}

declare module "../../core/workspace" {
  interface Workspace extends CustomerPageData {}
}

export const state: AreaState<CustomerPageData> = {
  createSample: () => ({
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
