/*
 * Connects the player from the preview's config context with the widget's controls, and gives
 * callers one stable function to play messages with. Reduced motion is passed on with every call
 * as `isInstant`.
 */
import { useCallback } from "react";
import { usePreferReducedMotions } from "@/design-system/motion/use-prefer-reduced-motions";
import { useWidgetPreviewControls } from "@/widget/preview/use-widget-preview-controls";
import type { PreviewMessage } from "./conversation-player";
import { useWidgetPreviewConfig } from "./WidgetPreviewConfigProvider";

/** Plays sample conversations in the wizard's widget preview. `setMessages` does nothing before `isReady`. */
export function useWidgetPreviewMessages() {
  const { player } = useWidgetPreviewConfig();
  const controls = useWidgetPreviewControls();
  const isInstant = usePreferReducedMotions();
  const setMessages = useCallback(
    (messages: readonly PreviewMessage[], { messagesId }: { messagesId?: string } = {}) => {
      // A call that comes too early is dropped, not queued, so a caller has to call again once
      // `isReady` is true.
      if (controls.isInitialized) player.play(controls, messages, { messagesId, isInstant });
    },
    [player, controls, isInstant],
  );
  return { setMessages, isReady: controls.isInitialized };
}
