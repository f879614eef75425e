import { lazy } from "react";

/** The content of the order, orders list and cart drawers. It goes inside a `DetailsDrawer`. */
export const CustomerDrawerView = lazy(async () => ({
  default: (await import("./CustomerDrawerContent")).CustomerDrawerContent,
}));
