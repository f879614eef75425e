/*
 * Lists the campaign segments in the side navigation with the number of campaigns in each. Every
 * link gets its campaigns from `useCampaigns` and hands `SegmentLink` a count, or undefined to
 * show none.
 */
import { useCampaigns } from "@/campaigns/data/use-campaigns";
import { isCampaignReadOnly } from "@/campaigns/model/campaign-status";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { Text } from "@/design-system/text/Text";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useCampaignSegments } from "../segments/ActiveSegmentProvider";
import { type CampaignSegment, CampaignSegmentId } from "../segments/customer-segment";
import { NewTag, SegmentLink, TaggedLabel } from "./SegmentLink";

/**
 * The onboarding spotlight finds the group in the page by this id, so it has to stay on an element
 * that wraps the whole group.
 */
export const CAMPAIGNS_GROUP_ID = "customers-campaigns";

/** Until then, campaigns are new to those who may manage only their teams' campaigns. */
const NEW_UNTIL = Date.parse("2026-07-15T00:00:00Z");

function CampaignLink({ segment }: { segment: CampaignSegment }) {
  const isCustom = segment.id === CampaignSegmentId.Custom;
  // The custom segment asks for all campaigns and leaves out the read-only ones itself. Of 5
  // campaigns with 2 read-only, it counts 3.
  const { data, isLoading, error } = useCampaigns(isCustom ? CampaignSegmentId.All : segment.id);
  const counted = isCustom ? data.filter((campaign) => !isCampaignReadOnly(campaign)) : data;
  // A count of 0 would claim that there are no campaigns, so loading and failure show no number at
  // all. The smart segment never shows one.
  const hasCount = segment.id !== CampaignSegmentId.Smart && !isLoading && !error;
  return <SegmentLink segment={segment} count={hasCount ? counted.length : undefined} />;
}

/** Only for those who may manage campaigns. */
export function CampaignsGroup() {
  const isNew = !usePermission(Permission.ManageAllGreetings) && Date.now() < NEW_UNTIL;
  const segments = useCampaignSegments();
  return (
    <div id={CAMPAIGNS_GROUP_ID}>
      <SideNavigationGroup
        label={
          <Text semiBold>
            <TaggedLabel label="Campaigns" tag={isNew && <NewTag />} />
          </Text>
        }
        isCollapsible
        defaultOpen
      >
        {segments.map((segment) => (
          <CampaignLink key={segment.id} segment={segment} />
        ))}
      </SideNavigationGroup>
    </div>
  );
}
