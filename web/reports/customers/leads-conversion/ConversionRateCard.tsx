/*
 * Shows the total conversion rates of leads and qualified leads, explains how both are defined,
 * and suggests a campaign. What the user may do shapes the card: the definition is a link or a
 * button only for those who can manage customer fields, and the suggestion appears only for those
 * who can manage campaigns.
 */
import { Link, useNavigate } from "react-router";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { SuggestedCampaignBanner } from "@/campaigns/list/suggestion/SuggestedCampaignBanner";
import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useIsQualificationSettingsEnabled } from "@/services/customer-data/fields/use-property-qualification";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ChartCard } from "../../cards/ChartCard";
import { ConversionEntry } from "./ConversionEntry";
import styles from "./LeadsConversion.module.css";
import { LEAD_TYPES, type LeadsSummary } from "./leads-figures";

interface ConversionRateCardProps {
  summary: LeadsSummary;
  /**
   * Without it, an invitation to define qualified leads takes the place of their rate.
   */
  hasQualification: boolean;
  /**
   * Only the campaign suggestion uses it, to name the period of its visits.
   */
  rangeLabel: string;
  isFetching: boolean;
}

/**
 * The definition lives on one of two settings pages, depending on whether the qualification
 * settings are enabled. The links and the button share this hook, so they lead to the same page.
 */
const useDefinitionPath = () =>
  useIsQualificationSettingsEnabled() ? SettingsPaths.QUALIFICATION : SettingsPaths.CUSTOMER_CUSTOM_FIELDS;

/** Plain text for those who may not define what a lead is. */
function DefinitionLink({ children }: { children: string }) {
  const path = useDefinitionPath();
  // The path is read before this return, because hooks must run in the same order on each render.
  if (!usePermission(Permission.ManageCustomerFields)) return children;
  return (
    <Link to={path} className={styles.link}>
      {children}
    </Link>
  );
}

export function ConversionRateCard({ summary, hasQualification, rangeLabel, isFetching }: ConversionRateCardProps) {
  const navigate = useNavigate();
  const canManageCampaigns = useCanManageCampaigns();
  const definitionPath = useDefinitionPath();
  // The button also needs an existing definition; until there is one, the link inside the card
  // leads to the settings instead.
  const canDefine = usePermission(Permission.ManageCustomerFields);
  // Each type is spread into its entry for the noun. The label must come after the spread, or the
  // type's own label would replace the longer one.
  const { leads, qualified } = LEAD_TYPES;
  // The entries divide by engaged visitors, while the suggestion is given all visits of the
  // period.
  return (
    <ChartCard
      title="Conversion rate"
      headerMargin={false}
      loading={isFetching}
      tooltip={
        <>
          The report counts visitors as leads if they leave contact information (email or phone number). Qualified leads
          also provide their name, unless you <DefinitionLink>change the definition</DefinitionLink>.
        </>
      }
      headerRight={
        hasQualification &&
        canDefine && (
          <Button kind="secondary" size="sm" onClick={() => void navigate(definitionPath)}>
            Go to leads definition
          </Button>
        )
      }
      chart={
        <>
          <div className={styles.rates}>
            <ConversionEntry {...leads} label="Leads conversion" segment={summary.leads.total} />
            <hr className={styles.divider} />
            {hasQualification ? (
              <ConversionEntry {...qualified} label="Qualified leads conversion" segment={summary.qualified.total} />
            ) : (
              <div className={styles.entry}>
                <Text bold>Qualified leads conversion</Text>
                <Text className={styles.secondary}>
                  <DefinitionLink>Define your qualified leads</DefinitionLink> to see how many of your visitors become
                  one.
                </Text>
              </div>
            )}
          </div>
          {canManageCampaigns && (
            <div className={styles.suggestion}>
              <SuggestedCampaignBanner
                placement="leads_conversion_banner"
                period={{ visitors: summary.visits, label: rangeLabel }}
              />
            </div>
          )}
        </>
      }
    />
  );
}
