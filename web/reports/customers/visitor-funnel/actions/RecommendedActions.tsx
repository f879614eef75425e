/*
 * Shows the section of recommended actions below the funnel as a collapsible card. The hook
 * supplies the actions that apply to the funnel as a whole, already filtered to what the user may
 * follow, and each becomes a row with one button per link. A click is tracked first and then
 * either navigates or runs the link's own function.
 */
import { useId, useState } from "react";
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { track } from "@/services/analytics/analytics.instance";
import { ChartCard } from "../../../cards/ChartCard";
import type { RecommendationLink, RecommendedAction } from "./funnel-recommendations";
import styles from "./RecommendedActions.module.css";
import { useRecommendedActions } from "./use-recommended-actions";

function ActionRow({ action: { id, icon, tone, title, description, links } }: { action: RecommendedAction }) {
  const navigate = useNavigate();
  // Tracking comes before the navigation, which may unmount this row. A link's target is either a
  // path for the router or a callback, so its type decides how it is followed.
  function follow({ to }: RecommendationLink) {
    track().visitorFunnelRecommendedActionClicked({ action_id: id, placement: "section" });
    if (typeof to === "string") void navigate(to);
    else to();
  }
  // The buttons are drawn in reverse, which puts the first link last in the row, and that one gets
  // the "secondary" look. `toReversed` copies the array, so `links[0]` is still the first link
  // when compared.
  return (
    <li className={styles.action}>
      <span className={classNames(styles.badge, styles[`badge--${tone}`])}>
        <Icon source={icon} />
      </span>
      <div className={styles.action__text}>
        <Text semiBold>{title}</Text>
        <Text size="sm" className={styles.action__description}>
          {description}
        </Text>
      </div>
      {links.toReversed().map((link) => (
        <Button
          key={link.label}
          size="sm"
          kind={link === links[0] ? "secondary" : "plain"}
          onClick={() => follow(link)}
        >
          {link.label}
        </Button>
      ))}
    </li>
  );
}

export function RecommendedActions() {
  // No limit is passed here, so every action that applies is listed.
  const { actions, isFetching } = useRecommendedActions({ kind: "funnel" });
  const [isOpen, setIsOpen] = useState(true);
  const listId = useId();
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (actions.length === 0) return null;
  // Collapsing hides the list but keeps it in the document, so `aria-controls` still refers to an
  // existing element.
  return (
    <ChartCard
      title="Recommended actions"
      tooltip="Suggestions based on your funnel in this period and on how your workspace is set up."
      headerMargin={false}
      loading={isFetching}
      headerRight={
        <Button
          kind="plain"
          size="sm"
          icon={ChevronDown}
          iconProps={{ className: isOpen ? styles["chevron--open"] : undefined }}
          tooltipContent={isOpen ? "Collapse" : "Expand"}
          aria-expanded={isOpen}
          aria-controls={listId}
          onClick={() => setIsOpen(!isOpen)}
        />
      }
      chart={
        <ul id={listId} hidden={!isOpen} className={styles.list}>
          {actions.map((action) => (
            <ActionRow key={action.id} action={action} />
          ))}
        </ul>
      }
    />
  );
}
