/*
 * Shows a metric's empty state: a headline and, where the copy has a call to action whose link
 * mayFollow accepts, a button for it. A click is reported to analytics first, under the same
 * metric and variant that picked the copy, and then opens the link.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { useMayFollow } from "@/reports/links/use-may-follow";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./CounterDetails.module.css";
import { type EmptyStateVariant, getEmptyStateCopy, getEmptyStateName, type Integrations } from "./empty-states";
import type { MetricType } from "./metrics";

interface WinsCounterEmptyStateProps {
  metricType: MetricType;
  variant: EmptyStateVariant;
  integrations: Integrations;
}

export function WinsCounterEmptyState({ metricType, variant, integrations }: WinsCounterEmptyStateProps) {
  const navigate = useNavigate();
  const mayFollow = useMayFollow();
  const { headline, cta } = getEmptyStateCopy(metricType, variant, integrations);
  function open(href: string) {
    track().winsCounterEmptyStateCtaClicked({
      wins_counter_metric: metricType,
      wins_counter_empty_state: getEmptyStateName(metricType, variant),
    });
    if (URL.canParse(href)) openExternalUrl(href);
    else void navigate(href);
  }
  return (
    <div className={styles.empty} data-variant={variant} data-metric={metricType}>
      <Text>{headline}</Text>
      {cta && mayFollow(cta.href) && (
        <Button size="sm" onClick={() => open(cta.href)}>
          {cta.label}
        </Button>
      )}
    </div>
  );
}
