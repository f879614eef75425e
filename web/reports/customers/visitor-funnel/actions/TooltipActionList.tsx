/*
 * Draws the links at the bottom of a funnel tooltip. One component is the plain link with an icon,
 * also used directly by the step tooltip, and the other maps recommended actions onto it and
 * tracks their clicks.
 */
import { Link, type LinkProps } from "react-router";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import type { IconComponent } from "@/icons/icon-component";
import { track } from "@/services/analytics/analytics.instance";
import type { RecommendedAction } from "./funnel-recommendations";
import styles from "./RecommendedActions.module.css";

export function TooltipAction({ icon, children, ...link }: LinkProps & { icon: IconComponent }) {
  return (
    <Link {...link} className={styles["tooltip-action"]}>
      <Icon source={icon} size="small" />
      <Text as="span" size="sm">
        {children}
      </Text>
    </Link>
  );
}

interface TooltipActionListProps {
  actions: RecommendedAction[];
  /** Leaves out the actions that lead to these paths. */
  excludeRoutes?: string[];
}

/** Each action is its title, which leads where its first link does. */
export function TooltipActionList({ actions, excludeRoutes = [] }: TooltipActionListProps) {
  return actions.map(({ id, icon, title, links }) => {
    const to = links[0]?.to;
    // A router link needs a path, so an action whose first link is a callback is skipped, even if
    // a later link has a path. Routes are compared as exact strings.
    if (typeof to !== "string" || excludeRoutes.includes(to)) return null;
    return (
      <TooltipAction
        key={id}
        {...{ icon, to }}
        onClick={() => track().visitorFunnelRecommendedActionClicked({ action_id: id, placement: "tooltip" })}
      >
        {title}
      </TooltipAction>
    );
  });
}
