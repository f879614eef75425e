/*
 * Holds the screens that take a form's place: sending, success, failure and the thank-you message,
 * plus a banner asking for a Google review. StatusArea is the lasting frame that announces them
 * and takes the focus, and the others are its content. ResultView is the common layout of emblem,
 * heading, text and buttons, on which FormSendErrorView builds. MessageSentView has its own layout
 * for the agent's picture, the response time and the banner. The screens leave sending and
 * navigation to the callbacks they are given.
 */
import styled from "@emotion/styled";
import { type ReactNode, useCallback, useRef, useState } from "react";
import { isFocusFree } from "@/design-system/focus/focus-return";
import { safeLink } from "@/foundation/links/safe-link";
import { Check } from "@/icons/lib/Check";
import { GoogleLightModeColored } from "@/icons/lib/GoogleLightModeColored";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Warning } from "@/icons/lib/Warning";
import { Avatar } from "../../elements/Avatar";
import { useTimeout, useUpdateEffect } from "../../elements/behavior/effects";
import { WidgetActionButton } from "../../elements/buttons";
import { WidgetLoader } from "../../elements/WidgetLoader";
import { useIsPreview, useLocalize } from "../../store/store-context";
import { MarkdownTemplate } from "../../text/MarkdownTemplate";
import { Card, MutedText, NEW_TAB, RowLink, ViewHeading } from "../view-parts";

/**
 * An empty box takes up no share of the height, which leaves the room to the form beside it. As
 * soon as it has content it fills the space.
 */
const StatusBox = styled.div({
  display: "flex",
  flexDirection: "column",
  minHeight: 0,
  outline: 0,
  overflowY: "auto",
  ":not(:empty)": { flex: 1 },
});

/** Stays mounted beside a form, so that whatever takes the form's place is announced and gets its focus. */
export function StatusArea({ children }: { children: ReactNode }) {
  const box = useRef<HTMLDivElement>(null);
  const isPreview = useIsPreview();
  useUpdateEffect(() => {
    // Focus moves when there is something to show, outside the preview, and if the page has the
    // focus and nothing else in it claims it. The tabIndex of -1 below makes the box focusable
    // from code without adding a tab stop.
    if (children && !isPreview && document.hasFocus() && isFocusFree()) box.current?.focus({ preventScroll: true });
  }, [children]);
  return (
    <StatusBox ref={box} tabIndex={-1} aria-live="polite">
      {children}
    </StatusBox>
  );
}

/**
 * The automatic margins centre the content vertically. When it is taller than the box they shrink
 * to 0, so its top can still be reached by scrolling, which centring with justifyContent would not
 * allow.
 */
const Centered = styled.div({
  display: "flex",
  flexDirection: "column",
  alignItems: "center",
  gap: 12,
  margin: "auto 0",
  padding: "16px 24px 32px",
  fontSize: 14,
  lineHeight: "20px",
  textAlign: "center",
});

const Actions = styled.div<{ isWide?: boolean }>(({ isWide }) => ({
  display: "grid",
  gap: 8,
  minWidth: isWide ? "100%" : 180,
  marginTop: 8,
}));

/**
 * The shadow has no blur and spreads 8 pixels, which draws a pale ring at 16% of the tone's
 * colour.
 */
const Emblem = styled.span<{ tone: "success" | "error" }>(({ theme, tone }) => ({
  display: "grid",
  placeItems: "center",
  width: 56,
  height: 56,
  borderRadius: "50%",
  background: theme.colors[tone],
  boxShadow: `0 0 0 8px color-mix(in srgb, ${theme.colors[tone]} 16%, transparent)`,
  color: theme.colors.successContrast,
  svg: { width: 28, height: 28 },
}));

/**
 * Avatar and emblem are both 56 wide, so a margin of -56 puts the emblem right on top of the
 * avatar, and -8 leaves a small overlap. The relative position paints the emblem above the
 * picture. With a single child the margin rule matches nothing.
 */
const Illustration = styled.div<{ isExpanded?: boolean }>(({ isExpanded, theme }) => ({
  display: "flex",
  marginBottom: 12,
  "> * + *": { marginInlineStart: isExpanded ? -8 : -56, transition: `margin 400ms ${theme.easings.swift}` },
  "> :last-child": { position: "relative" },
}));

const SuccessEmblem = () => (
  <Emblem tone="success" aria-hidden>
    <Check />
  </Emblem>
);

const ErrorEmblem = () => (
  <Emblem tone="error" aria-hidden>
    <Warning />
  </Emblem>
);

export function SendingView({ label }: { label?: string }) {
  return (
    <Centered>
      <WidgetLoader size="large" />
      {label && <MutedText>{label}</MutedText>}
    </Centered>
  );
}

interface ResultViewProps {
  isError?: boolean;
  header?: string;
  message: string;
  /** The buttons. */
  children: ReactNode;
}

/**
 * Shows the success emblem unless isError is set. The heading is left out when it is missing or
 * empty.
 */
export function ResultView({ isError, header, message, children }: ResultViewProps) {
  return (
    <Centered>
      <Illustration>{isError ? <ErrorEmblem /> : <SuccessEmblem />}</Illustration>
      {header && <ViewHeading>{header}</ViewHeading>}
      <MutedText>{message}</MutedText>
      <Actions>{children}</Actions>
    </Centered>
  );
}

/**
 * The units that complete a text key, as "hours" does in "response_time_few_hours".
 */
const RESPONSE_TIMES = ["minutes", "hours", "days"] as const;

interface MessageSentViewProps {
  email?: string | null;
  responseTime?: string;
  avatarUrl?: string | null;
  onExit: () => void;
  banner?: ReactNode;
}

export function MessageSentView({ email, responseTime, avatarUrl, onExit, banner }: MessageSentViewProps) {
  const localize = useLocalize();
  // Narrows a free string to a known unit. Another value, such as "weeks", gives undefined, and
  // the sentence about the response time is left out.
  const period = RESPONSE_TIMES.find((unit) => unit === responseTime);
  const [isExpanded, setIsExpanded] = useState(false);
  // The picture and the emblem start out stacked and slide apart after 200 ms; with the 400 ms
  // transition they come to rest about 600 ms after mounting.
  useTimeout(
    useCallback(() => setIsExpanded(true), []),
    200,
  );

  // A banner makes the button area full width and takes the primary look from "Done", so that the
  // banner stands out.
  return (
    <Centered>
      <Illustration isExpanded={isExpanded}>
        {avatarUrl && <Avatar imgUrl={avatarUrl} imgAlt={localize("current_agent_avatar")} size={56} />}
        <SuccessEmblem />
      </Illustration>
      <ViewHeading>{localize("message_sent")}</ViewHeading>
      <MutedText as="p" style={{ margin: 0 }}>
        {period && (
          <MarkdownTemplate
            template={localize("we_typically_respond_within_a", {
              response_time: localize(`response_time_few_${period}`),
            })}
          />
        )}
        {email && (
          <>
            {" "}
            {localize("stay_tuned_we_will_reply_to")} <strong>{email}</strong>
          </>
        )}
      </MutedText>
      {banner}
      <Actions isWide={Boolean(banner)}>
        <WidgetActionButton variant={banner ? "default" : "primary"} onClick={onExit}>
          {localize("done")}
        </WidgetActionButton>
      </Actions>
    </Centered>
  );
}

interface FormSendErrorViewProps {
  type: "unknown" | "save";
  onRetry: () => void;
  onSave: () => void;
}

/**
 * Sending again is possible for both types. The "save" type adds a way to leave, and its text says
 * that trying later is possible.
 */
export function FormSendErrorView({ type, onRetry, onSave }: FormSendErrorViewProps) {
  const localize = useLocalize();
  const message = localize(
    type === "save" ? "you_can_try_send_again_now_or_later" : "please_try_again_or_come_back_later",
  );
  return (
    <ResultView isError header={localize("oops_we_couldnt_send_message")} message={message}>
      {type === "save" && (
        <WidgetActionButton variant="default" onClick={onSave}>
          {localize("save_and_try_later")}
        </WidgetActionButton>
      )}
      <WidgetActionButton onClick={onRetry}>{localize("send_again")}</WidgetActionButton>
    </ResultView>
  );
}

const Banner = styled(Card)({
  alignSelf: "stretch",
  gap: 4,
  marginTop: 8,
  paddingBottom: 8,
  a: { justifyContent: "center", gap: 8 },
});

export function GoogleReviewBanner({ url }: { url: string }) {
  const localize = useLocalize();
  const href = safeLink(url);
  // An address that safeLink turns down gives no banner at all, rather than a link leading
  // nowhere.
  if (!href) return null;
  // The aria-label replaces the visible text for screen readers and names Google, which sighted
  // users see from the icon.
  return (
    <Banner>
      {localize("ready_to_inspire_others_by_sharing_feedback")}
      <RowLink href={href} {...NEW_TAB} aria-label={localize("leave_a_review_on_google")}>
        <GoogleLightModeColored aria-hidden />
        {localize("leave_a_review")}
        <OpenInNew aria-hidden />
      </RowLink>
    </Banner>
  );
}
