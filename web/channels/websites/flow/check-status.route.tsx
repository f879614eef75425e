/*
 * Waits for the widget to report from the website and then redirects to the success page. A chain
 * of timers sets the phase, and the phase decides what the page shows, whether polling goes on and
 * when a connection may end the wait. After a failure the user can restart the chain, which also
 * resumes polling.
 */
import { useEffect, useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { PlugDisconnected } from "@/icons/lib/PlugDisconnected";
import { Redirect } from "@/routing/Redirect";
import { openHomePage } from "../open-website";
import { sourceForMethod, useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationEvent, WidgetInstallationPlacement } from "../widget-installation-events";
import styles from "./Flow.module.css";
import { FlowHeading, FlowPage } from "./FlowPage";
import { useFlowNavigation } from "./use-flow-navigation";
import { useFlowWebsite } from "./use-website-installation-params";
import { useWidgetActivity } from "./use-widget-activity";
import { type StepAnalytics, StepFooter, useLeaveInstallation } from "./WidgetInstallationPageLayout";

/** How long each phase lasts. A check that is over at once would look as if none had been made. */
const PHASES = {
  starting: { duration: 1000, next: "waiting" },
  waiting: { duration: 120_000, next: "slow" },
  slow: { duration: 360_000 - 120_000, next: "failed" },
} as const;
/**
 * The failed phase has no entry in PHASES because no timer leads out of it; only a restart does.
 */
type Phase = keyof typeof PHASES | "failed";

function usePhase() {
  const [phase, setPhase] = useState<Phase>("starting");
  useEffect(() => {
    if (phase === "failed") return;
    // Each phase change starts the next timer, and the cleanup drops the old one, also on unmount.
    // Without a connection the failure comes after 1,000 + 120,000 + 240,000 ms, a little over six
    // minutes.
    const timer = setTimeout(() => setPhase(PHASES[phase].next), PHASES[phase].duration);
    return () => clearTimeout(timer);
  }, [phase]);
  return { phase, restart: () => setPhase("starting") };
}

export default function CheckStatusPage() {
  const website = useFlowWebsite();
  const { pathTo } = useFlowNavigation();
  const { phase, restart } = usePhase();
  const hasFailed = phase === "failed";
  // Polling stops with the failure and starts again when a restart takes the phase back to
  // starting.
  const isConnected = useWidgetActivity(website.uuid, !hasFailed);
  const { trackExternalLink } = useWidgetInstallationAnalytics();
  // Rebuilt in each render, so events from the footer, the leave question and the open button name
  // the view that the user sees at that moment. A website without an installation record counts as
  // manual.
  const step: StepAnalytics = {
    method: website.widget_installation?.platform ?? "manual",
    placement: hasFailed
      ? WidgetInstallationPlacement.WIDGET_NOT_DETECTED_VIEW
      : WidgetInstallationPlacement.WAITING_FOR_WIDGET_ACTIVITY_SCREEN,
  };
  const { leave, question } = useLeaveInstallation(step, !isConnected);

  function open() {
    trackExternalLink(
      WidgetInstallationEvent.USER_WEBSITE_OPENED_IN_NEW_TAB,
      step.placement,
      sourceForMethod(step.method),
    );
    openHomePage(website);
  }

  // A website that is connected on arrival still shows the loader for the first second, then
  // redirects when the phase turns to waiting. Later phases redirect as soon as isConnected is
  // true.
  if (isConnected && phase !== "starting") return <Redirect to={pathTo("CHECK_STATUS_SUCCESS")} />;
  return (
    <FlowPage centered onClose={leave}>
      {hasFailed ? (
        <Icon
          source={PlugDisconnected}
          size="xxlarge"
          color={DesignToken.ContentBasicDisabled}
          className={styles.symbol}
        />
      ) : (
        <Loader size="xl" className={styles.symbol} aria-hidden />
      )}
      <div role="status">
        <FlowHeading domain={website.hostname}>
          {hasFailed ? "We couldn't detect the widget on" : "Waiting for the widget on"}
        </FlowHeading>
      </div>
      <Text className={styles.quiet}>
        Open your website in a new tab. The widget connects as soon as a page with it has loaded.
      </Text>
      {(phase === "slow" || hasFailed) && (
        <Alert kind={hasFailed ? "warning" : "info"} variant="inline" className={styles.note}>
          Make sure that your changes are published, and that no ad blocker or cache hides the widget.
        </Alert>
      )}
      <div className={styles.row}>
        <Button kind="primary" size="lg" icon={OpenInNew} iconPosition="right" onClick={open}>
          Open website
        </Button>
        {hasFailed && (
          <Button size="lg" onClick={restart}>
            Check again
          </Button>
        )}
      </div>
      <StepFooter {...step} />
      {question}
    </FlowPage>
  );
}
