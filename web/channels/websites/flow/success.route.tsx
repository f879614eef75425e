/*
 * Confirms that the widget is live and offers the ways onward: finishing the flow, customizing the
 * widget or looking at the visitors. The page vouches for the connection itself, so it checks the
 * website's status before it shows anything and sends an unconnected website back to the status
 * check. Each way out reports its own event before it acts.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { AppPaths } from "@/foundation/paths/location-paths";
import { CheckCircleFilled } from "@/icons/lib/CheckCircleFilled";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { Redirect } from "@/routing/Redirect";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { WebsiteStatus } from "@/services/websites/websites.types";
import { useOpenWidgetConfigurator } from "../open-website";
import { sourceForMethod, useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationEvent, WidgetInstallationPlacement } from "../widget-installation-events";
import styles from "./Flow.module.css";
import { FlowHeading, FlowPage } from "./FlowPage";
import { useFlowNavigation } from "./use-flow-navigation";
import { useFlowWebsite } from "./use-website-installation-params";

const PLACEMENT = WidgetInstallationPlacement.WEBSITES_WIZARD_SUCCESS_SCREEN;

export default function InstallationSuccessPage() {
  const website = useFlowWebsite();
  const { pathTo, exit } = useFlowNavigation();
  const navigate = useNavigate();
  // Without this permission the customize button is left out, and the other ways onward stay.
  const canCustomize = usePermission(Permission.WidgetConfiguration);
  const openConfigurator = useOpenWidgetConfigurator();
  const analytics = useWidgetInstallationAnalytics();

  // Serves both the Done button and closing the page, so the two count as the same exit and lead
  // to the same place.
  function finish() {
    // The installation record may be missing even though the widget is connected, and the exit is
    // then reported as manual.
    const source = sourceForMethod(website.widget_installation?.platform ?? "manual");
    analytics.trackButton(WidgetInstallationEvent.SUCCESSFUL_MANUAL_INSTALLATION_FLOW_EXIT, PLACEMENT, source);
    exit();
  }

  function customize() {
    analytics.trackWidgetConfiguratorOpened(PLACEMENT);
    openConfigurator(website);
  }

  // Goes straight to the traffic page, so it skips the finish event and ignores any redirectUrl
  // that the flow carries.
  function showVisitors() {
    analytics.trackInternalLink(WidgetInstallationEvent.REDIRECTED_TO_TRAFFIC, PLACEMENT);
    void navigate(AppPaths.customers.traffic);
  }

  // The address can be opened directly, so arriving here proves nothing about the widget. The
  // redirect keeps the uuid, which lets the status check wait for the same website. It comes after
  // the hooks because they must run in each render.
  if (website.status !== WebsiteStatus.CONNECTED) return <Redirect to={pathTo("CHECK_STATUS")} />;
  return (
    <FlowPage centered onClose={finish}>
      <Icon
        source={CheckCircleFilled}
        size="xxlarge"
        color={DesignToken.ContentBasicPositive}
        className={styles.symbol}
      />
      <FlowHeading domain={website.hostname}>The widget is live on</FlowHeading>
      <Text className={styles.quiet}>Visitors can chat with you now. Their messages arrive in your inbox.</Text>
      <div className={styles.row}>
        <Button kind="primary" size="lg" onClick={finish}>
          Done
        </Button>
        {canCustomize && (
          <Button size="lg" icon={OpenInNew} iconPosition="right" onClick={customize}>
            Customize widget
          </Button>
        )}
      </div>
      <div className={styles.row}>
        <Button kind="link" onClick={showVisitors}>
          See who is on your website
        </Button>
      </div>
    </FlowPage>
  );
}
