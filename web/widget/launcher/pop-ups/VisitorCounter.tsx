/*
 * Tells the visitor how many people are browsing the site, with a link that leads to a
 * verification page. The counter can be used on its own or inside a pop-up that takes its numbers
 * from the store. The pop-up adds frame space, closing and the spoken announcement, which the bare
 * counter leaves off by default.
 */
import styled from "@emotion/styled";
import { useId } from "react";
import { focusRing } from "../../elements/buttons";
import { LiveAnnouncer } from "../../elements/LiveAnnouncer";
import { Column } from "../../elements/layout";
import { staticInteractionProps } from "../../elements/static-interaction-props";
import type { ApplicationState } from "../../store/application.types";
import type { ScreenPosition } from "../../store/config.types";
import { useApplicationState, useLocalize, useWidgetStore } from "../../store/store-context";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { markdownToPlainText } from "../../text/parse-markdown";
import { stopPropagation } from "../minimized-parts";
import { maximizeWidget } from "../visibility";
import { verifiedVisitorsLink } from "./contact-links";
import { closePopup, Popup, useFrameRoom } from "./Popup";

/**
 * Shared by the visible link and the announcement, so both say the same.
 */
const VERIFIED = "Verified by Pallastrix";

export function VerifiedBadgeIcon({ width, height }: { width: number; height: number }) {
  // Ids count for the whole document. Two badges with a fixed id would both refer to the first
  // gradient, and could lose their fill if that one were removed.
  const gradientId = useId();
  return (
    <svg width={width} height={height} viewBox="0 0 16 16" aria-hidden>
      <linearGradient id={gradientId} x2="0" y2="1">
        <stop stopColor="#77Cf9D" />
        <stop offset="1" stopColor="#268750" />
      </linearGradient>
      <path
        fill={`url(#${gradientId})`}
        d="m8 .4 2.2 2.3 3.2-.1-.1 3.2L15.6 8l-2.3 2.2.1 3.2-3.2-.1L8 15.6l-2.2-2.3-3.2.1.1-3.2L.4 8l2.3-2.2-.1-3.2 3.2.1Z"
      />
      <path
        d="m5.3 8.2 1.9 1.9 3.5-3.9"
        fill="none"
        stroke="#F6F6F7"
        strokeWidth="1.5"
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </svg>
  );
}

const VerifiedLink = styled.a(({ theme }) => ({
  ...theme.typography.caption,
  display: "flex",
  alignItems: "center",
  alignSelf: "flex-start",
  gap: 4,
  color: theme.colors.secondaryTextColor,
  textDecoration: "none",
  ":hover": { textDecoration: "underline" },
  ...focusRing(theme),
}));

export function VisitorCounter({
  sessions,
  url,
  announce = false,
}: {
  sessions: number;
  /**
   * The full page address goes in, but only its host ends up in the link.
   */
  url: string;
  announce?: boolean;
}) {
  const text = useLocalize()("x_people_are_browsing_website", { count: sessions }, sessions);
  // The link's click is stopped here, because inside the pop-up it would otherwise also trigger
  // the body's press and maximize the widget. The announcement uses the plain text, so Markdown
  // signs are not read out.
  return (
    <Column gap={4}>
      <div>
        <MarkdownTemplate template={text} />
      </div>
      <VerifiedLink
        href={verifiedVisitorsLink(sessions, url)}
        target="_blank"
        rel="noreferrer"
        {...staticInteractionProps({ onClick: stopPropagation }, "visitor-counter-link")}
      >
        <VerifiedBadgeIcon width={16} height={16} /> {VERIFIED}
      </VerifiedLink>
      {announce && <LiveAnnouncer message={`${markdownToPlainText(text)} ${VERIFIED}`} />}
    </Column>
  );
}

/**
 * Spread from the counter's store entry, where the session can be missing; the count then falls
 * back to 0.
 */
export function VisitorCounterPopup({
  session,
  screenPosition,
  transitionState,
}: ApplicationState["visitorCounter"] & { screenPosition: ScreenPosition }) {
  const store = useWidgetStore();
  const localize = useLocalize();
  const page = useApplicationState("page");
  // The fixed size matches the one the reviews ask for, as both appear in the same place beside
  // the launcher.
  useFrameRoom(360, 130);
  // Closing passes an empty patch, so `hidden` isn't set for later. The transition state left
  // behind still keeps the counter from returning on this page. Pressing the card opens the widget
  // without changing the counter's entry.
  return (
    <Popup
      name="visitorCounter"
      screenPosition={screenPosition}
      transitionState={transitionState}
      width={220}
      closeLabel={localize("hide_visitor_counter")}
      onPress={() => maximizeWidget(store)}
      onClose={() => closePopup(store, "visitorCounter", {})}
    >
      <VisitorCounter sessions={session?.sessions ?? 0} url={page.url} announce />
    </Popup>
  );
}
