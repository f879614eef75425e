/*
 * Turns the action of a channel error into button props: its label becomes the content, and its
 * type decides what a click does.
 */
import { useNavigate } from "react-router";
import type { ButtonProps } from "@/design-system/button/Button";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import type { ChannelErrorAction } from "./channel-error-configs";

/** The props of the button that carries out a channel error's action. */
export function useChannelActionButton(action: ChannelErrorAction | undefined): ButtonProps | undefined {
  const navigate = useNavigate();
  // Returns only after useNavigate, since hooks must run in the same order on every render.
  if (!action) return undefined;
  const children = action.label;
  switch (action.type) {
    case "internal-link":
      return { children, onClick: () => navigate(action.to) };
    case "external-link":
      return { children, icon: OpenInNew, iconPosition: "right", onClick: () => openExternalUrl(action.href) };
    case "external-redirect":
      // The action brings its own handler and loading state, so whoever built it controls the
      // request.
      return { children, loading: action.isLoading, onClick: () => action.onClick() };
  }
}
