/*
 * Renders a row of suggestion tiles, each of which decides for itself whether it appears. Two of
 * them depend on a permission and the third on the state of the support chat; a tile that doesn't
 * apply returns null and leaves the others alone. A click is first reported to analytics and then
 * leads on: to a settings screen, to an external page or into the chat.
 */
import { useNavigate } from "react-router";
import { buildConfiguratorPreviewUrl } from "@/channels/websites/configurator-links";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { onboardingChecklistReferrer } from "@/foundation/paths/onboarding-paths";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { EmailAt } from "@/icons/lib/EmailAt";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Palette } from "@/icons/lib/Palette";
import { licenseInfoQuery } from "@/services/agent-chat/license-info.get";
import { track } from "@/services/analytics/analytics.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { useChecklistEventProperties } from "../model/use-checklist-event-properties";
import { ProductExpertsIllustration } from "../ProductExpertsIllustration";
import { SuggestionTile } from "./SuggestionTile";
import styles from "./SuggestionTile.module.css";

/**
 * The placement is the same for each tile, so only the action tells the clicks apart.
 */
const reportClick = (action: string) => track().buttonClicked({ action, placement: "onboarding_checklist" });

function ConnectDomainSuggestion() {
  const navigate = useNavigate();
  if (!usePermission(Permission.ManageEmailSettings)) return null;
  return (
    <SuggestionTile
      title="Connect domain"
      description="Reply to tickets from your business domain."
      actionLabel="Connect domain"
      testId="connect-domain"
      visual={{ type: "icon", source: EmailAt }}
      onClick={() => {
        reportClick("connect_domain");
        // The state travels with the navigation and not in the URL, so the target screen can tell
        // that the user came from the checklist.
        void navigate(SettingsPaths.EMAIL_DOMAINS, { state: onboardingChecklistReferrer });
      }}
    />
  );
}

function MatchWidgetSuggestion() {
  // Called before the permission check, because hooks must run in the same order on each render
  // and can't follow an early return.
  const { data: license, isPending } = licenseInfoQuery.useQuery();
  if (!usePermission(Permission.WidgetConfiguration)) return null;
  return (
    <SuggestionTile
      title="Match widget to your brand"
      description="Preview and customize your chat widget directly on your site."
      actionLabel="Preview and customize"
      actionIcon={OpenInNew}
      testId="match-widget-to-brand"
      visual={{ type: "icon", source: Palette }}
      isDisabled={isPending}
      onClick={() => {
        reportClick("widget_customization");
        // The tile is disabled only while the query is pending. After a failed request it can be
        // clicked with no license, and the click then opens the website settings instead of the
        // preview.
        const licenseId = license?.license_id;
        openExternalUrl(licenseId ? buildConfiguratorPreviewUrl(licenseId) : toShareableLink(SettingsPaths.WEBSITES));
      }}
    />
  );
}

/** Offers a call, where the support chat can be reached. */
function ProductExpertSuggestion() {
  // Both hooks stay above the early return, so the tile can come and go with the chat's state
  // without changing their order.
  const properties = useChecklistEventProperties();
  const supportChat = useWidgetState();
  if (!supportChat) return null;
  return (
    <SuggestionTile
      title="Talk to a Product Expert"
      description="Schedule a 15-min call to get you to your goal quicker."
      actionLabel="Schedule call"
      testId="talk-to-product-expert"
      visual={{ type: "illustration", illustration: <ProductExpertsIllustration /> }}
      onClick={() => {
        reportClick("demo");
        // A second event besides the button click: this one carries the checklist's type and step
        // counts.
        track().onboardingChecklistTileClicked({ ...properties, name: "demo" });
        toggleChatWidget(supportChat, { messageDraft: "I want to book a demo" });
      }}
    />
  );
}

/** What helps at any stage. */
export const Suggestions = () => (
  <div className={styles.tiles}>
    <MatchWidgetSuggestion />
    <ConnectDomainSuggestion />
    <ProductExpertSuggestion />
  </div>
);
