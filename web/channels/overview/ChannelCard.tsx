/*
 * Draws one channel of the overview as a card. `ChannelCard` decides whether the whole card is a
 * link, and hands its props on to `CardAction`, which picks a skeleton, a locked button or the
 * call to action. Loading is checked first for both the status and the footer, so neither shows a
 * provisional answer.
 */
import type { MouseEvent } from "react";
import { Button } from "@/design-system/button/Button";
import type { ButtonKind } from "@/design-system/button/button.types";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Pill, type PillKind } from "@/design-system/pill/Pill";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { LockBlack } from "@/icons/lib/LockBlack";
import { Sparkles } from "@/icons/lib/Sparkles";
import { PageLink } from "@/routing/PageLink";
import { CardContent } from "./CardParts";
import styles from "./Overview.module.css";

/**
 * A status without a `kind` is drawn as an icon with plain text instead of a pill.
 */
const STATUS_LABELS = {
  connected: { kind: "success", long: "Connected", short: "ON" },
  disconnected: { kind: "error", long: "Disconnected", short: "OFF" },
  "action-required": { kind: "error", long: "Action required", short: "Alert" },
  "ready-to-use": { kind: undefined, long: "Ready to use", short: "Ready" },
  "coming-soon": { kind: "info", long: "Coming soon", short: "Soon" },
} satisfies Record<string, { kind?: PillKind; long: string; short: string }>;
export type ChannelCardStatus = keyof typeof STATUS_LABELS;

export function StatusLabel({ status }: { status: ChannelCardStatus }) {
  // Both lengths are rendered, each under a class of its own, which leaves the choice between them
  // to the stylesheet. For "ready-to-use" these are "Ready to use" and "Ready".
  const { kind, ...labels } = STATUS_LABELS[status];
  return (
    <>
      {!kind && <Icon source={Sparkles} size="small" color={DesignToken.ContentBasicPurple} />}
      {(["long", "short"] as const).map((length) => (
        <div key={length} className={styles[`label--${length}`]}>
          {kind ? <Pill kind={kind} value={labels[length]} /> : <Text size="sm">{labels[length]}</Text>}
        </div>
      ))}
    </>
  );
}

export interface ChannelCardProps {
  icon: IconComponent;
  title: string;
  description: string;
  status?: ChannelCardStatus;
  ctaLabel: string;
  ctaKind?: ButtonKind;
  /** The path that the card opens. */
  target: string;
  isLoading?: boolean;
  /** The viewer may see the channel, but not manage it. */
  adminOnly?: boolean;
  /**
   * Runs for a click anywhere on the card's link. It doesn't run on an `adminOnly` card, which has
   * no link, nor for a button with its own action, which stops the event.
   */
  onCardClick?: () => void;
  /** Replaces the navigation for a click on the button. */
  onCtaClick?: () => void;
}

function CardAction({ isLoading, adminOnly, ctaKind = "secondary", ctaLabel, onCtaClick }: ChannelCardProps) {
  // Comes before the `adminOnly` check, so a card with both flags shows the skeleton and not the
  // lock.
  if (isLoading) return <SkeletonText animated width={72} height={28} />;
  if (adminOnly)
    return (
      <Button
        kind="plain"
        size="xs"
        icon={LockBlack}
        disabled
        tooltipContent="Contact your Admin to manage this channel"
        tooltipProps={{ placement: "top", portal: true }}
      >
        Admin only
      </Button>
    );
  // The button lies inside the card's link. `preventDefault` keeps that link from being followed,
  // and `stopPropagation` keeps the click from reaching `onCardClick`, so the button's own action
  // neither navigates nor counts as opening the card.
  function runOwnAction(event: MouseEvent) {
    event.preventDefault();
    event.stopPropagation();
    onCtaClick?.();
  }
  // Without an action of its own the button only repeats the link around it, so the keyboard skips it.
  return (
    <Button kind={ctaKind} size="sm" {...(onCtaClick ? { onClick: runOwnAction } : { tabIndex: -1 })}>
      {ctaLabel}
    </Button>
  );
}

export function ChannelCard(props: ChannelCardProps) {
  const { icon, title, description, status, target, isLoading, adminOnly, onCardClick } = props;
  // Without a status, as for a channel that isn't connected yet, this is undefined and the header
  // leaves its place out.
  const statusNode = isLoading ? (
    <SkeletonText animated width={80} height={20} />
  ) : (
    status && <StatusLabel status={status} />
  );
  const content = (
    <CardContent {...{ icon, title, description }} status={statusNode}>
      <CardAction {...props} />
    </CardContent>
  );
  // Each run of whitespace becomes one hyphen, so "Website widget" gives
  // `channel-card-website-widget`.
  const testId = `channel-card-${title.toLowerCase().replace(/\s+/g, "-")}`;
  return (
    <section aria-label={title} data-testid={testId} className={styles.cell}>
      {adminOnly ? (
        <div className={styles.card}>{content}</div>
      ) : (
        <PageLink
          to={target}
          className={classNames(styles.link, styles.card, styles.interactive)}
          onClick={onCardClick}
        >
          {content}
        </PageLink>
      )}
    </section>
  );
}
