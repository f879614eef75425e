/*
 * Chooses the rows for leads by the state of lead qualification, and names the campaign that did
 * best. The campaign's id comes with the props, while its name is fetched separately, so that row
 * goes from a skeleton to a name or a dash. Reports are linked with today as both ends of their
 * range.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import { AppPaths } from "@/foundation/paths/location-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useMayFollow } from "@/reports/links/use-may-follow";
import { track } from "@/services/analytics/analytics.instance";
import { greetingQuery } from "@/services/configuration/greetings/greetings.get";
import { CounterDetailsRow } from "./CounterDetailsRow";
import { METRICS } from "./metrics";
import type { LeadsQualification } from "./use-leads-qualification";

const PLACEHOLDER = "–";

interface LeadsDetailsProps {
  qualification: LeadsQualification;
  leadsCount?: number;
  topLeadsCampaignId?: number | null;
  campaignsConversionRate?: number;
  topDisplayedCampaignId?: number | null;
}

function QualificationRow() {
  const mayFollow = useMayFollow();
  const navigate = useNavigate();
  // Users who may not follow the link to the settings page don't see it at all.
  if (!mayFollow(SettingsPaths.QUALIFICATION)) return null;
  function open() {
    track().winsCounterEmptyStateCtaClicked({
      wins_counter_metric: "leads",
      wins_counter_empty_state: "leads_qualification",
    });
    void navigate(SettingsPaths.QUALIFICATION);
  }
  return (
    <Button kind="link" size="xs" onClick={open}>
      Set up lead qualification
    </Button>
  );
}

/** What brought today's leads. */
export function LeadsDetails({ qualification, leadsCount = 0, ...props }: LeadsDetailsProps) {
  const { isEnabled, isCtaDue } = qualification;
  // With qualification on, the top campaign is the one with the most leads; without it, the one
  // displayed most.
  const campaignId = isEnabled ? props.topLeadsCampaignId : props.topDisplayedCampaignId;
  // Rules out both null and undefined, while a plain truthiness check would also reject an id of
  // 0.
  const hasCampaign = typeof campaignId === "number";
  // The 0 only satisfies the parameter's type, since the query is disabled whenever the id is
  // missing.
  const campaign = greetingQuery.useQuery(campaignId ?? 0, { enabled: hasCampaign });
  const name = hasCampaign ? campaign.data?.name : undefined;

  // The current day in the system's time zone, as year, month and day.
  const today = Temporal.Now.plainDateISO().toString();
  const conversionHref = `${AppPaths.reports.engagement.campaignConversion}?from=${today}&to=${today}`;
  // Without qualification the conversion row appears, and with it the count of leads, unless the
  // call to set it up is due. In that last case only the campaign and the setup link remain. The
  // campaign gets an address only once its name is known, so a dash is never a link.
  return (
    <>
      {!isEnabled && (
        <CounterDetailsRow
          metricType="leads"
          label="Campaigns conversion"
          analyticsRow="campaigns_conversion"
          value={formatPercentage(props.campaignsConversionRate, PLACEHOLDER)}
          href={conversionHref}
        />
      )}
      {isEnabled && !isCtaDue && (
        <CounterDetailsRow
          metricType="leads"
          label="Leads captured"
          analyticsRow="leads_captured"
          value={formatNumber(leadsCount)}
          href={METRICS.leads.page}
        />
      )}
      <CounterDetailsRow
        metricType="leads"
        label="#1 campaign"
        analyticsRow="top_campaign"
        value={name ?? PLACEHOLDER}
        href={name && `${conversionHref}&greeting_mode=any&greeting=${campaignId}`}
        loading={hasCampaign && campaign.isLoading}
      />
      {isCtaDue && <QualificationRow />}
    </>
  );
}
