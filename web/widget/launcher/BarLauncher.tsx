/*
 * Draws the launcher as a bar with a text, a round button and a badge for unseen events. The bar
 * carries the handlers for hover and click, while the icon takes its hover state from the store's
 * minimized view, not from local state.
 */
import styled from "@emotion/styled";
import { kitElement } from "../elements/kit-element";
import { Text } from "../elements/layout";
import { staticInteractionProps } from "../elements/static-interaction-props";
import { useLocalize, useWidgetSelector, useWidgetStore } from "../store/store-context";
import { LauncherButton } from "./CircleLauncher";
import { LauncherIcon } from "./LauncherIcon";
import { createHoverHandlers, isBarHoverBlocked } from "./launcher-state";
import { UnseenBadge } from "./UnseenBadge";

const Bar = kitElement("div", { displayName: "MinimizedBar" })(({ theme }) => ({
  position: "relative",
  display: "flex",
  alignItems: "center",
  gap: theme.spaces.space3,
  width: 260,
  maxWidth: "100%",
  height: 48,
  paddingInline: "20px 6px",
  borderRadius: theme.borderRadius.round,
  boxShadow: theme.boxShadow.xl,
  cursor: "pointer",
  ...theme.typography.basicContrast,
}));

/**
 * LauncherButton fills its parent unless sized. At 40 pixels it leaves 4 above and below in the 48
 * pixel bar, and without flexShrink 0 a long text could squeeze it out of round.
 */
const BarButton = styled(LauncherButton)({ flexShrink: 0, width: 40, height: 40, outlineOffset: 0 });

interface BarLauncherProps {
  text: string;
  /**
   * This alone decides whether the badge shows, whatever the count.
   */
  hasUnseenEvents: boolean;
  /**
   * Also the badge's key, so a changed count mounts a new badge instead of updating the old one.
   */
  unseenEventsCount: number;
  /**
   * Belongs to the whole bar. Setting it on the button as well would run it twice for one press.
   */
  onClick: () => void;
}

export function BarLauncher({ text, hasUnseenEvents, unseenEventsCount, onClick }: BarLauncherProps) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const hoverState = useWidgetSelector(() => store.getView("minimized")?.bubbleHoverState);
  return (
    // A press on the button bubbles up to the bar.
    <Bar {...staticInteractionProps({ ...createHoverHandlers(store, isBarHoverBlocked), onClick }, "bar")}>
      <Text ellipsis flexFill>
        {text}
      </Text>
      <BarButton type="button" aria-label={localize("launch_quintaro_widget")}>
        <LauncherIcon mobileBubble hoverState={hoverState} />
      </BarButton>
      {hasUnseenEvents && <UnseenBadge key={unseenEventsCount} count={unseenEventsCount} inBar />}
    </Bar>
  );
}
