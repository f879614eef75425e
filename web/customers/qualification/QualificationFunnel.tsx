/*
 * Lays out the path from visitor to qualified lead and on to skills as four stages. One dashboard
 * report supplies the counts of the first three, and the qualification status decides whether the
 * third shows its count or a "Not set up" pill. The last two stages can be folded, each with its
 * own open state held here.
 */
import { useState } from "react";
import { Pill } from "@/design-system/pill/Pill";
import { Tag } from "@/design-system/tag/Tag";
import { formatNumber } from "@/foundation/format/numbers";
import { RosetteDiscountCheck } from "@/icons/lib/RosetteDiscountCheck";
import { Sparkles } from "@/icons/lib/Sparkles";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { World } from "@/icons/lib/World";
import { useQualifiedLeadsStatus } from "@/services/customer-data/fields/use-property-qualification";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { dashboardOverviewQuery } from "@/services/reports/dashboard-overview.get";
import type { DashboardRequest } from "@/services/reports/reports.types";
import styles from "./Qualification.module.css";
import { QualificationFunnelStage } from "./QualificationFunnelStage";
import { QualificationSkills } from "./QualificationSkills";
import { QualifiedLeadDefinition } from "./QualifiedLeadDefinition";

/**
 * The counts are labelled "last week" whatever the request says, so `reportRequest` has to cover
 * that period.
 */
export function QualificationFunnel({ reportRequest }: { reportRequest: DashboardRequest }) {
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  // Without access to the messaging module the report isn't requested at all.
  const report = dashboardOverviewQuery.useQuery(reportRequest, { enabled: hasChats });
  const { isConfigured, isPending } = useQualifiedLeadsStatus();
  const [isDefinitionOpen, setIsDefinitionOpen] = useState(true);
  const [areSkillsOpen, setAreSkillsOpen] = useState(true);

  function getCount(metric: string, name: string): string {
    // Comes before the pending test, since a query that isn't enabled may stay pending and would
    // leave "Loading…" in place for good.
    if (!hasChats) return "";
    if (report.isPending) return "Loading…";
    // A failed report or an absent metric gives undefined, which ends in the "Couldn't load count"
    // text.
    const count = report.data?.metrics.current_period?.[metric]?.[name];
    // Tests the type rather than truthiness, so a count of 0 reads "0 last week" and not as a
    // failure.
    return typeof count === "number" ? `${formatNumber(count)} last week` : "Couldn't load count";
  }

  // Used only once `isPending` is false. Until then the stage shows neither count nor pill, so the
  // pill doesn't flash up for a workspace that is set up.
  const qualifiedCount = isConfigured ? (
    getCount("leads", "qualified_leads_added")
  ) : (
    <Pill kind="warning" size="sm" value="Not set up" />
  );
  return (
    <div className={styles.funnel}>
      <ol className={styles.stages}>
        <QualificationFunnelStage
          icon={World}
          name="Visitors"
          description="anyone who lands on your website"
          isActive
          trailing={getCount("stats_visitors", "unique_visitors")}
        />
        <QualificationFunnelStage
          icon={TargetArrow}
          name="Leads"
          description="you can contact them again"
          isActive
          metadata={<Tag size="sm" value="Email or phone" />}
          trailing={getCount("leads", "leads_added")}
        />
        <QualificationFunnelStage
          icon={RosetteDiscountCheck}
          name="Qualified leads"
          description="ready for follow-up"
          isActive={isConfigured}
          trailing={!isPending && qualifiedCount}
          isExpanded={isDefinitionOpen}
          onToggle={() => setIsDefinitionOpen(!isDefinitionOpen)}
        >
          <QualifiedLeadDefinition />
        </QualificationFunnelStage>
        <QualificationFunnelStage
          icon={Sparkles}
          name="Skills"
          description="automate next steps for qualified leads"
          isExpanded={areSkillsOpen}
          onToggle={() => setAreSkillsOpen(!areSkillsOpen)}
        >
          <QualificationSkills />
        </QualificationFunnelStage>
      </ol>
    </div>
  );
}
