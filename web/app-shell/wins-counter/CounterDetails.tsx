/*
 * Lays out the details of one metric: an empty state if there is one, the target, and then the
 * rows that belong to that metric. The figures arrive ready-made in counters, and
 * getEmptyStateVariant decides from the main value and the integrations how much of them is shown.
 * onClose is called when the route changes, and it is also handed down so that publishing a
 * suggested campaign closes the details.
 */
import { useEffect, useState } from "react";
import { useLocation } from "react-router";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { Heading } from "@/design-system/heading/Heading";
import { formatMoney } from "@/foundation/format/format-money";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber, trimmedFixed } from "@/foundation/format/numbers";
import type { GoalCounters } from "@/services/reports/goal-counters";
import { CampaignSuggestionRow } from "./CampaignSuggestionRow";
import styles from "./CounterDetails.module.css";
import { CounterDetailsRow } from "./CounterDetailsRow";
import { getEmptyStateVariant, type Integrations } from "./empty-states";
import { LeadsDetails } from "./LeadsDetails";
import { METRICS, type MetricType } from "./metrics";
import { useAnimatedNumber } from "./use-animated-number";
import { useCampaignSuggestion } from "./use-campaign-suggestion";
import type { LeadsQualification } from "./use-leads-qualification";
import type { Closer } from "./use-sale-closer";
import { WinsCounterEmptyState } from "./WinsCounterEmptyState";

interface CounterDetailsProps {
  metricType: MetricType;
  label: string;
  counters: GoalCounters;
  closer: Closer;
  integrations: Integrations;
  qualification: LeadsQualification;
  onClose: () => void;
}

/**
 * The latest sale is passed twice: as the animated number that the row displays, and as the final
 * amount from which the row takes its width.
 */
function RevenueRows({ revenue, closer }: { revenue: GoalCounters["revenue"]; closer: Closer }) {
  const { orderCount, latestSaleValue } = revenue;
  // A hook can't be skipped, so it runs with 0 when there is no sale. The row below is then left
  // out, and that 0 is never shown.
  const latestSale = useAnimatedNumber("latest-sale", latestSaleValue ?? 0);
  return (
    <>
      <CounterDetailsRow
        metricType="revenue"
        label="Orders"
        analyticsRow="orders"
        value={formatNumber(orderCount)}
        href={METRICS.revenue.page}
      />
      {latestSaleValue !== undefined && (
        <CounterDetailsRow
          metricType="revenue"
          label="Latest sale"
          isLatestSale
          value={formatMoney(latestSale)}
          valueTarget={formatMoney(latestSaleValue)}
          {...closer}
        />
      )}
    </>
  );
}

function ClientsRows({ clients }: { clients: GoalCounters["clients"] }) {
  const { uniqueCustomers, csat, chatsTrend } = clients;
  // Only a rise needs an explicit sign: 12 becomes "+12%", -3 keeps its own minus as "-3%", and 0
  // stays "0%". An undefined trend stays undefined and is shown as a dash.
  const trend = chatsTrend === undefined ? undefined : `${chatsTrend > 0 ? "+" : ""}${trimmedFixed(chatsTrend)}%`;
  // A missing number of customers is shown as 0, whereas missing satisfaction or trend is shown as
  // a dash.
  return (
    <>
      <CounterDetailsRow
        metricType="clients"
        label="Unique customers"
        analyticsRow="unique_customers"
        value={formatNumber(uniqueCustomers ?? 0)}
        href={METRICS.clients.page}
      />
      <CounterDetailsRow metricType="clients" label="Satisfaction" value={formatPercentage(csat, "–")} />
      <CounterDetailsRow metricType="clients" label="Compared with yesterday" value={trend ?? "–"} />
    </>
  );
}

/**
 * The figures and the suggestion are independent of each other. With a main value of 0 the two
 * figures disappear, but a user who can manage campaigns still gets the suggestion.
 */
function CampaignsRows({ campaigns, onClose }: { campaigns: GoalCounters["campaigns"]; onClose: () => void }) {
  const suggestion = useCampaignSuggestion();
  const canManage = useCanManageCampaigns();
  return (
    <>
      {campaigns.mainValue > 0 && (
        <>
          <CounterDetailsRow
            metricType="campaigns"
            label="Interactions"
            analyticsRow="interactions"
            value={formatNumber(campaigns.interactions)}
            href={METRICS.campaigns.page}
          />
          <CounterDetailsRow
            metricType="campaigns"
            label="Conversion"
            value={formatPercentage(campaigns.conversionRate)}
          />
        </>
      )}
      {suggestion && canManage && <CampaignSuggestionRow suggestion={suggestion} onCreated={onClose} />}
    </>
  );
}

/** The figures behind the metric on show, or how to get some. */
export function CounterDetails(props: CounterDetailsProps) {
  const { metricType, label, counters, closer, integrations, qualification, onClose } = props;
  const { pathname } = useLocation();
  // useState uses its argument on the first render only, so this remains the path on which the
  // details were opened.
  const [firstPathname] = useState(pathname);
  // The details don't stay open over the page that they lead to.
  useEffect(() => {
    // On mount both paths are equal, so opening the details doesn't close them at once.
    if (pathname !== firstPathname) onClose();
  }, [pathname, firstPathname, onClose]);
  const { mainValue, target } = counters[metricType];
  // A falsy variant means that there are figures to show. It also makes isConnected true, because
  // only "not-connected" makes that false.
  const variant = getEmptyStateVariant(metricType, mainValue, integrations);
  const isConnected = variant !== "not-connected";
  // Revenue and clients show their rows only without an empty state. Campaigns and leads need no
  // more than a connection, so their rows can stand below an empty state: campaigns may still
  // offer a suggestion there, and leads may still name a campaign. The target follows the same
  // looser rule, so it can appear even while the metric has no results.
  return (
    <div className={styles.details}>
      <Heading as="h2" size="2xs">
        {label}
      </Heading>
      {variant && <WinsCounterEmptyState metricType={metricType} variant={variant} integrations={integrations} />}
      {target !== undefined && isConnected && (
        <CounterDetailsRow metricType={metricType} label="Target" value={METRICS[metricType].format(target)} />
      )}
      {metricType === "revenue" && !variant && <RevenueRows revenue={counters.revenue} closer={closer} />}
      {metricType === "clients" && !variant && <ClientsRows clients={counters.clients} />}
      {metricType === "campaigns" && isConnected && <CampaignsRows campaigns={counters.campaigns} onClose={onClose} />}
      {metricType === "leads" && isConnected && (
        <LeadsDetails
          qualification={qualification}
          leadsCount={counters.leads.leadsCount}
          topLeadsCampaignId={counters.leads.topLeadsCampaignId}
          campaignsConversionRate={counters.campaigns.conversionRate}
          topDisplayedCampaignId={counters.campaigns.topDisplayedCampaignId}
        />
      )}
    </div>
  );
}
