/*
 * Lays out the minimized widget: recommendations on top, then an invitation, then a row with the
 * launcher and either reviews or counter. It holds no state of its own. The schedule hook writes
 * pop-up entries to the store, this component reads them back and mounts what is visible, and a
 * change in visibility asks the host page for a new size.
 */
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { useUpdateEffect } from "../../elements/behavior/effects";
import type { ScreenPosition } from "../../store/config.types";
import { useApplicationState, useWidgetStore } from "../../store/store-context";
import { isAtStart, LETS_PRESSES_THROUGH, SideColumn } from "../minimized-parts";
import { GoogleReviewsPopup } from "./GoogleReviews";
import { BotGreeting, ContactInvitation } from "./Invitations";
import { ProductRecommendations } from "./ProductRecommendations";
import { usePopupSchedule } from "./use-popup-schedule";
import { VisitorCounterPopup } from "./VisitorCounter";

/**
 * The launcher comes first in the markup, so reversing the row at the far side keeps it at the
 * screen's edge and puts the pop-up on its inner side.
 */
const Beside = styled.div<{ side: ScreenPosition }>(({ theme, side }) => ({
  display: "flex",
  flexDirection: isAtStart(theme, side) ? "row" : "row-reverse",
  alignItems: "flex-end",
  gap: 14,
  maxWidth: "100%",
  ...LETS_PRESSES_THROUGH,
}));

/** The minimized widget in home-screen mode. */
export function LauncherWithPopups({
  screenPosition,
  launcher,
}: {
  screenPosition: ScreenPosition;
  launcher: ReactNode;
}) {
  const store = useWidgetStore();
  const recommendations = useApplicationState("recommendations");
  const invitation = useApplicationState("contactInvitation");
  const bot = useApplicationState("mirroweGreeting");
  const counter = useApplicationState("visitorCounter");
  const reviews = useApplicationState("googleReviews");
  // Dismissing sets `isVisible` to false and `animation` to "hide" together. Testing both keeps
  // the panel mounted until its exit has ended and the animation is cleared.
  const showsRecommendations = Boolean(recommendations.isVisible || recommendations.animation);
  usePopupSchedule();
  useUpdateEffect(
    () => store.emit("resize-to-dimensions"),
    [showsRecommendations, invitation.isVisible, bot.isVisible, counter.isVisible, reviews.isVisible],
  );

  return (
    <SideColumn side={screenPosition} style={{ gap: 16 }}>
      {showsRecommendations && <ProductRecommendations />}
      {invitation.isVisible && (
        <ContactInvitation screenPosition={screenPosition} transitionState={invitation.transitionState} />
      )}
      {bot.isVisible && bot.text && (
        <BotGreeting screenPosition={screenPosition} transitionState={bot.transitionState} text={bot.text} />
      )}
      <Beside side={screenPosition}>
        {launcher}
        {counter.isVisible && <VisitorCounterPopup {...counter} screenPosition={screenPosition} />}
        {reviews.isVisible && <GoogleReviewsPopup {...reviews} screenPosition={screenPosition} />}
      </Beside>
    </SideColumn>
  );
}
