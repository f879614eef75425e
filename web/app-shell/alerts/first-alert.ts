import { noop } from "@/foundation/async/noop";
import type { GlobalAlert } from "./global-alert";

/** What nearly everybody is shown first on a new device, so the first screen leaves room for it. */
export const FIRST_ALERT = {
  id: "enable-notifications",
  kind: "info",
  content: "Turn on notifications to know about new messages at once.",
  isVisible: false,
  primaryCta: { label: "Turn on notifications", onClick: noop },
} satisfies GlobalAlert;
