/*
 * Frames an installation step with its title, close handling, reminder and footer once the website
 * it belongs to has loaded. The outer layout shows a placeholder page while the inner component
 * suspends on the website record. From then on the inner one decides whether closing asks first,
 * and whether a fresh connection moves the user on to the success page. The leave hook and the
 * footer also serve the status check, which builds its own frame.
 */
import { type ReactNode, Suspense, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { ConfirmModal } from "@/design-system/confirm-modal/ConfirmModal";
import { Text } from "@/design-system/text/Text";
import { Redirect } from "@/routing/Redirect";
import { toggleChatWidget } from "@/services/support-chat/toggle-chat-widget";
import { useWidgetState } from "@/services/support-chat/widget-state";
import { useEffectiveWebsiteStatus } from "@/services/websites/use-effective-website-status";
import { useSuspenseWebsite } from "@/services/websites/website.get";
import { WebsiteStatus } from "@/services/websites/websites.types";
import { getGuideUrl, type InstallationMethod } from "../installation-methods";
import { sourceForMethod, useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WebsiteStatusTag } from "../WebsiteStatusTag";
import { WidgetInstallationEvent, type WidgetInstallationPlacement } from "../widget-installation-events";
import { ContinueToNextStepAlert } from "./ContinueToNextStepAlert";
import styles from "./Flow.module.css";
import { FlowHeading, FlowPage } from "./FlowPage";
import { useFlowNavigation } from "./use-flow-navigation";
import { useWidgetActivity } from "./use-widget-activity";
import { WidgetInstallationPageSkeleton } from "./WidgetInstallationPageSkeleton";

/** Which method's step this is, and its name in analytics. */
export interface StepAnalytics {
  method: InstallationMethod;
  placement: WidgetInstallationPlacement;
}

interface LayoutProps {
  websiteUuid: string;
  /** The website's host name follows it. */
  heading: string;
  analytics: StepAnalytics;
  /**
   * Stands in for the children twice: in the whole-page placeholder while the website loads, and
   * inside the finished frame while the children themselves suspend. Null leaves that place empty,
   * whereas undefined brings in the default skeleton.
   */
  skeleton?: ReactNode;
  /** Goes on to the success page as soon as the widget reports. */
  trackActivity?: boolean;
  hideFooter?: boolean;
  /** The step has a button for the guide already. */
  hideGuide?: boolean;
  centered?: boolean;
  showStatusTag?: boolean;
  /**
   * Changes only the wording of the leave question.
   */
  isAddingNewWebsite?: boolean;
  /** The user has done what the step asks for, so a reminder to continue follows. */
  actionTrigger?: boolean;
  /** The reminder's name in analytics. */
  alertPlacement?: WidgetInstallationPlacement;
  /** Leaves without asking. */
  onClose?: () => void;
  children: ReactNode;
}

/** Returns the handler of the flow's back button, and the question that it may open. */
export function useLeaveInstallation({ method, placement }: StepAnalytics, shouldAsk: boolean, isNew = false) {
  const { exit } = useFlowNavigation();
  const { trackButton } = useWidgetInstallationAnalytics();
  const [isAsking, setIsAsking] = useState(false);
  function leave() {
    // When no question is due, closing leaves at once and no exit attempt is counted.
    if (!shouldAsk) return exit();
    trackButton(WidgetInstallationEvent.CODE_INSTALLATION_FLOW_EXIT_ATTEMPT, placement, sourceForMethod(method));
    setIsAsking(true);
  }
  // False until the user tries to leave, so callers can render it as it is. They do have to render
  // it: leave only sets the flag, and without the dialog on the page closing would seem to do
  // nothing.
  const question = isAsking && (
    <ConfirmModal
      kind="discard"
      title="Leave the setup?"
      confirmLabel="Leave"
      cancelLabel="Continue setup"
      onConfirm={exit}
      onClose={() => setIsAsking(false)}
    >
      {isNew ? "Your website has been added, but the widget isn't on it yet." : "The widget isn't connected yet."} You
      can finish the setup later.
    </ConfirmModal>
  );
  return { leave, question };
}

/** Reports the move to the status check, and makes it. */
export function useContinueToCheck({ method, placement }: StepAnalytics) {
  const { goTo } = useFlowNavigation();
  const { trackButton } = useWidgetInstallationAnalytics();
  return () => {
    trackButton(WidgetInstallationEvent.REDIRECTED_TO_CHECK_WIDGET_STATUS_PAGE, placement, sourceForMethod(method));
    goTo("CHECK_STATUS");
  };
}

export function StepFooter({ method, placement, hideGuide = false }: StepAnalytics & { hideGuide?: boolean }) {
  const { goTo } = useFlowNavigation();
  const analytics = useWidgetInstallationAnalytics();
  const supportChat = useWidgetState();
  // Undefined when the step hides the guide, and the button is also left out when getGuideUrl
  // gives nothing for the method.
  const guideUrl = hideGuide ? undefined : getGuideUrl(method);
  return (
    <div className={styles.footer}>
      <Text>Need help?</Text>
      {guideUrl && (
        <Button
          kind="link"
          href={guideUrl}
          target="_blank"
          rel="noopener noreferrer"
          onClick={() => analytics.trackMethodWizardStepReadGuideClicked(method, placement)}
        >
          Read guide
        </Button>
      )}
      <Button
        kind="link"
        onClick={() => {
          analytics.trackInternalLink(WidgetInstallationEvent.REDIRECTED_TO_METHOD_PICKER_VIEW, placement);
          goTo("SELECT_INSTALL_METHOD");
        }}
      >
        Try another method
      </Button>
      {supportChat && (
        <Button
          kind="link"
          onClick={() => {
            const { CODE_INSTALLATION_CHAT_WITH_US_CLICKED } = WidgetInstallationEvent;
            analytics.trackButton(CODE_INSTALLATION_CHAT_WITH_US_CLICKED, placement, sourceForMethod(method));
            toggleChatWidget(supportChat);
          }}
        >
          Chat with us
        </Button>
      )}
    </div>
  );
}

/**
 * Suspends until the website is there, so it needs a Suspense boundary above it; one in its own
 * output could not catch that. The alertPlacement default can read analytics because destructuring
 * defaults run in order and analytics comes first.
 */
function LoadedStep({
  websiteUuid,
  heading,
  analytics,
  skeleton,
  trackActivity = false,
  hideFooter = false,
  hideGuide,
  centered,
  showStatusTag = false,
  isAddingNewWebsite,
  actionTrigger = false,
  alertPlacement = analytics.placement,
  onClose,
  children,
}: LayoutProps) {
  const { data: website } = useSuspenseWebsite(websiteUuid);
  // The tag and the leave question follow this effective status, while the redirect below goes by
  // useWidgetActivity, which compares the status in the website record.
  const status = useEffectiveWebsiteStatus(website);
  const { pathTo } = useFlowNavigation();
  const isConnected = useWidgetActivity(websiteUuid, trackActivity);
  // Whoever opens a step of a working website is there to change its installation.
  const [wasConnected] = useState(isConnected);
  const { leave, question } = useLeaveInstallation(analytics, status !== WebsiteStatus.CONNECTED, isAddingNewWebsite);
  const continueToCheck = useContinueToCheck({ ...analytics, placement: alertPlacement });

  // Needs a change from unconnected to connected while the step is open. If the first render had
  // false and a later poll gives CONNECTED, the user moves on; if the first render already had
  // true, wasConnected stays true and the step remains usable. The return has to stay below the
  // hooks, which must run in each render.
  if (trackActivity && isConnected && !wasConnected) return <Redirect to={pathTo("SUCCESS")} />;
  return (
    <FlowPage centered={centered} onClose={onClose ?? leave}>
      <div className={styles.title}>
        <FlowHeading domain={website.hostname}>{heading}</FlowHeading>
        {showStatusTag && <WebsiteStatusTag status={status} />}
      </div>
      <Suspense fallback={skeleton}>{children}</Suspense>
      <ContinueToNextStepAlert
        message="All done on your website? Continue to check that the widget works."
        actionTrigger={actionTrigger}
        onContinueClick={continueToCheck}
      />
      {!hideFooter && <StepFooter {...analytics} hideGuide={hideGuide} />}
      {question}
    </FlowPage>
  );
}

/** The frame of a step that belongs to one website. */
export function WidgetInstallationPageLayout({ skeleton = <WidgetInstallationPageSkeleton />, ...props }: LayoutProps) {
  // While the website loads there is no status to base a question on, so closing leaves directly.
  const { exit } = useFlowNavigation();
  const fallback = (
    <FlowPage centered={props.centered} onClose={props.onClose ?? exit}>
      {skeleton}
    </FlowPage>
  );
  // The skeleton was taken out of the props to get its default, so it is passed on by hand;
  // otherwise suspending children would have an empty fallback.
  return (
    <Suspense fallback={fallback}>
      <LoadedStep {...props} skeleton={skeleton} />
    </Suspense>
  );
}
