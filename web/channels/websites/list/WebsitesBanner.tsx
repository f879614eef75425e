/*
 * Shows a banner with a button for the widget configurator and, given a second permission, one for
 * the privacy note settings. Users who may not configure the widget see nothing, even if they may
 * manage the privacy note.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { ChannelHero, ChannelHeroRow } from "../../frame/ChannelHero";
import { useOpenWidgetConfigurator } from "../open-website";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetIllustration } from "../WidgetIllustration";
import styles from "./Websites.module.css";

/**
 * Also used by the empty state, so that both lead to the same place. It already carries a query,
 * so a further parameter has to be joined with "&".
 */
export const PRIVACY_NOTICE_PATH = `${SettingsPaths.PRIVACY_NOTICE}?group=0`;

/** Promotes the widget configurator to those who may use it. */
export function WebsitesBanner() {
  const canCustomize = usePermission(Permission.WidgetConfiguration);
  const canManagePrivacy = usePermission(Permission.ManageGroupProperties);
  const navigate = useNavigate();
  const openConfigurator = useOpenWidgetConfigurator();
  const analytics = useWidgetInstallationAnalytics();
  // Has to follow the hooks: an earlier return would change the number of hooks that run when the
  // permission changes.
  if (!canCustomize) return null;

  function customize() {
    analytics.trackWidgetConfiguratorOpenedFromBanner();
    // No website is passed, as the banner doesn't belong to a row; the row menu passes its own.
    openConfigurator();
  }

  return (
    <ChannelHero compact illustration={<WidgetIllustration />}>
      <Heading as="h2" size="xs">
        Adjust the widget to your business
      </Heading>
      <Text className={styles.quiet}>
        Manage your widget's appearance, behavior and privacy settings to suit your business.
      </Text>
      <ChannelHeroRow>
        <Button icon={OpenInNew} iconPosition="right" onClick={customize}>
          Customize widget
        </Button>
        {canManagePrivacy && (
          <Button kind="plain" onClick={() => navigate(PRIVACY_NOTICE_PATH)}>
            Manage privacy note
          </Button>
        )}
      </ChannelHeroRow>
    </ChannelHero>
  );
}
