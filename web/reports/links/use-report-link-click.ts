import type { MouseEvent } from "react";
import { useNavigate } from "react-router";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { BASENAME } from "@/foundation/links/strip-basename";

const MIDDLE_BUTTON = 1;

type Click = Pick<MouseEvent, "preventDefault" | "metaKey" | "ctrlKey" | "button">;

/** Makes something that isn't an anchor, such as a tile, act like a link to an in-app path or a web URL. */
export function useReportLinkClick(to: string | undefined) {
  const navigate = useNavigate();
  const external = to !== undefined && /^https?:\/\//i.test(to);

  function onClick(event: Click): void {
    event.preventDefault();
    if (!to) return;
    if (external) openExternalUrl(to);
    else if (event.metaKey || event.ctrlKey || event.button === MIDDLE_BUTTON) {
      window.open(location.origin + BASENAME + to, "_blank");
    } else void navigate(to);
  }
  return { onClick, external };
}
