import { useEffect, useState } from "react";
import { useWidgetStore } from "../store/store-context";
import { VisuallyHidden } from "./layout";
import { isStaticRender } from "./static-interaction-props";

interface LiveAnnouncerProps {
  message: string;
  ariaLevel?: "polite" | "assertive";
}

/** Announces a message to screen readers while it is mounted. Give it a new key to repeat the same message. */
export function LiveAnnouncer({ message, ariaLevel = "polite" }: LiveAnnouncerProps) {
  const store = useWidgetStore();
  const isInHostPage = isStaticRender();
  // A live region announces what changes in it, so it has to start empty.
  const [announced, setAnnounced] = useState("");

  useEffect(() => {
    if (!isInHostPage) return setAnnounced(message);
    store.emit("set-live-announcer-message", { message, ariaLevel });
    return () => store.emit("set-live-announcer-message", { message: "", ariaLevel });
  }, [store, isInHostPage, message, ariaLevel]);

  return !isInHostPage && <VisuallyHidden aria-live={ariaLevel}>{announced}</VisuallyHidden>;
}
