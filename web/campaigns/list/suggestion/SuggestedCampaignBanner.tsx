/*
 * Shows a banner that proposes a campaign template next to the number of visitors, or nothing when
 * `useSuggestedCampaign` has no suggestion. The main button tracks the click and goes to the
 * template's URL, while closing the banner dismisses that template by its id. A caller with its
 * own reporting period supplies the label and the count, which replace the fetched ones.
 */
import { useLocation, useNavigate } from "react-router";
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { SkeletonOverlay } from "@/design-system/skeleton/SkeletonOverlay";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { track } from "@/services/analytics/analytics.instance";
import { CampaignAnalyticsElement } from "../../campaign-analytics";
import { buildCampaignTemplateUrl } from "../../campaign-paths";
import { useSuggestedCampaign } from "./use-suggested-campaign";

interface SuggestedCampaignBannerProps {
  /**
   * Used only for tracking, to tell the places of the banner apart.
   */
  placement?: "campaigns_list_banner" | "leads_conversion_banner";
  /** Replaces the last days. */
  period?: { label: string; visitors: number };
}

export function SuggestedCampaignBanner({ placement = "campaigns_list_banner", period }: SuggestedCampaignBannerProps) {
  const navigate = useNavigate();
  const { pathname: path } = useLocation();
  // A given count, even 0, keeps the hook from fetching its own. With 0 there is no suggestion to
  // show.
  const { suggestion, isLoading, rangeDays, dismiss } = useSuggestedCampaign(period?.visitors);
  // While the count loads, the hook already returns a suggestion with 0 visitors, so the banner
  // takes its place under the skeleton instead of appearing later.
  if (!suggestion) return null;
  const { template, visitors } = suggestion;

  function openEditor() {
    const location = CampaignAnalyticsElement.Campaigns;
    track().addCampaignCtaClicked({ location, path, placement });
    void navigate(buildCampaignTemplateUrl(template.id, template.category));
  }

  return (
    // The campaigns below the banner stay in their place.
    <SkeletonOverlay animated loading={isLoading}>
      <PromoBanner
        primaryButton={{ label: "Review campaign", kind: "secondary", size: "sm", handleClick: openEditor }}
        onClose={() => dismiss(template.id)}
      >
        <Text as="div" bold>
          Suggested: {template.name}
        </Text>
        <Text as="div" size="sm">
          Your website had {countOf(visitors, "visitor")}{" "}
          {period ? `(${period.label})` : `in the last ${rangeDays} days`}. {template.shortDescription}
        </Text>
      </PromoBanner>
    </SkeletonOverlay>
  );
}
