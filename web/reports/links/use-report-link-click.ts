import type { MouseEvent } from "react";
import { useNavigate } from "react-router";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { BASENAME } from "@/foundation/links/strip-basename";

const MIDDLE_BUTTON = 1;

/** A click, or a key that stands for one. */
type Click = Pick<MouseEvent, "preventDefault" | "metaKey" | "ctrlKey"> & { button?: number };

/** Makes an `onAuxClick` handler that ignores the right button. */
export const onMiddleClick =
  <Event extends MouseEvent>(handle: (event: Event) => void) =>
  (event: Event): void => {
    if (event.button === MIDDLE_BUTTON) handle(event);
  };

const isExternal = (to: string | undefined) => to !== undefined && /^https?:\/\//i.test(to);

/** Returns a function that follows a link whose target is known only with the click, such as that of a chart's bar. */
export function useOpenReportLink() {
  const navigate = useNavigate();
  return (to: string | undefined, event: Click): void => {
    event.preventDefault();
    if (!to) return;
    if (isExternal(to)) openExternalUrl(to);
    else if (event.metaKey || event.ctrlKey || event.button === MIDDLE_BUTTON) {
      window.open(location.origin + BASENAME + to, "_blank", "noopener,noreferrer");
    } else void navigate(to);
  };
}

/** Makes something that isn't an anchor, such as a tile, act like a link to an in-app path or a web URL. */
export function useReportLinkClick(to: string | undefined) {
  const openLink = useOpenReportLink();
  return { onClick: (event: Click) => openLink(to, event), external: isExternal(to) };
}
