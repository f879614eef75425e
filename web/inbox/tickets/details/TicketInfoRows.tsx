/*
 * Renders the language and rating rows of the ticket info card, each with a greyed fallback text
 * when there is nothing to show. An info icon with a tooltip explains the value or its absence.
 * The language's name is looked up in the application settings, whereas the rating comes with the
 * ticket and is mapped to a label, an icon and a color.
 */
import type { ReactNode } from "react";
import { useNavigate } from "react-router";
import { DetailsRow } from "@/customer-details/panel/DetailsRow";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { helpArticleUrl } from "@/foundation/links/help-article-url";
import { ticketRulesPaths } from "@/foundation/paths/ticket-paths";
import { CircleMinus } from "@/icons/lib/CircleMinus";
import { Info } from "@/icons/lib/Info";
import { ThumbDown } from "@/icons/lib/ThumbDown";
import { ThumbUp } from "@/icons/lib/ThumbUp";
import { applicationSettingsQuery } from "@/services/fernholt/application-settings.get";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import styles from "./TicketDetails.module.css";

/**
 * The icon isn't a button, so `tabIndex` makes it reachable by keyboard and `label` gives it a
 * name for screen readers.
 */
function InfoIcon({ label, children }: { label: string; children: ReactNode }) {
  return (
    <Tooltip
      kind="invert"
      placement="top-end"
      portal
      triggerClassName={styles.info}
      triggerRenderer={
        <Icon source={Info} size="small" tabIndex={0} aria-label={label} data-testid="tooltip-trigger" />
      }
    >
      {children}
    </Tooltip>
  );
}

export function TicketLanguageRow({ ticketLanguage = "" }: { ticketLanguage?: string }) {
  // The ticket holds only a key into the settings' map of languages. The name is undefined when
  // the ticket has no language, when the map lacks the key, and also while the settings are
  // loading, so "Not detected" can show briefly before the real name.
  const name = applicationSettingsQuery.useQuery().data?.detectedLanguages[ticketLanguage];
  // The name drives the style and the tooltip as well as the text, so the three switch together.
  return (
    <DetailsRow label="Language">
      <span className={name ? undefined : styles.secondary}>{name ?? "Not detected"}</span>
      <InfoIcon label="About the language">
        {name
          ? "Language detected by Ruxo Copilot"
          : "The language couldn’t be detected, or the ticket was created before the language detection feature was available."}
      </InfoIcon>
    </DetailsRow>
  );
}

/**
 * The keys must cover each value that a rating's `rate` can take: the row destructures the entry
 * straight away, and a rate without one would throw while rendering.
 */
const RATINGS = {
  good: { label: "Good", icon: ThumbUp, color: DesignToken.ContentBasicPositive },
  neutral: { label: "Neutral", icon: CircleMinus, color: DesignToken.ContentBasicSecondary },
  bad: { label: "Bad", icon: ThumbDown, color: DesignToken.ContentBasicNegative },
} as const;

/**
 * Tooltip content for a ticket without a rating. It is a component of its own, so its navigation
 * and permission hooks belong to the content and aren't run by the rating row itself.
 */
function RatingHelp() {
  const navigate = useNavigate();
  // The link to the rules shows only to agents who may manage them; the help article is offered to
  // everyone.
  const canManageRules = usePermission(Permission.ManageTicketingRules);
  return (
    <>
      Feedback requests allow measuring customer satisfaction. This request is sent according to the settings in the
      rules section.
      <div className={styles.links}>
        {canManageRules && (
          <Button kind="link-inverted" size="xs" onClick={() => navigate(ticketRulesPaths.settings)}>
            Go to rules
          </Button>
        )}
        <Button
          kind="link-inverted"
          size="xs"
          href={helpArticleUrl("/ticket-rating/")}
          target="_blank"
          rel="noopener noreferrer"
        >
          Learn more
        </Button>
      </div>
    </>
  );
}

export function TicketRatingRow({ ticketRating }: { ticketRating: Ticket["rating"] }) {
  // A rated ticket gets no info icon, since the explanation about feedback requests is tied to the
  // "Not rated" state below.
  if (ticketRating) {
    const { label, icon, color } = RATINGS[ticketRating.rate];
    return (
      <DetailsRow label="Rating">
        <Icon source={icon} color={color} size="small" />
        {label}
      </DetailsRow>
    );
  }
  return (
    <DetailsRow label="Rating">
      <span className={styles.secondary}>Not rated</span>
      <InfoIcon label="About ratings">
        <RatingHelp />
      </InfoIcon>
    </DetailsRow>
  );
}
