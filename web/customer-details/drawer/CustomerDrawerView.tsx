import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";

/** The content of the order, orders list and cart drawers. It goes inside a `DetailsDrawer`. */
export const CustomerDrawerView = lazyWhenOnline(
  async () => (await import("./CustomerDrawerContent")).CustomerDrawerContent,
);
