/*
 * Shows the step that leads to the website settings, with a preview beside it if the company has a
 * website. The preview button follows useWebsitePreview: it opens the preview once ready, is
 * disabled with an explanation during loading, and is otherwise absent. The company's website
 * serves only as the name in that explanation, while the address to open comes from the hook.
 */
import { Button } from "@/design-system/button/Button";
import { Loader } from "@/design-system/loader/Loader";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { useSuspenseOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { ChecklistNavigationStep } from "../steps/ChecklistNavigationStep";
import { useReportStepAction } from "../steps/use-report-step-action";
import { toShownHost, useWebsitePreview } from "./use-website-preview";

const DESCRIPTIONS = {
  sales: "Answer shoppers while they decide, right on your website.",
  leads: "Start conversations with visitors, and turn them into leads.",
  support: "Let customers ask for help without leaving your website.",
};

/** Shows the business what the widget looks like on a copy of its own website. */
function PreviewButton({ website }: { website: string }) {
  const { isLoading, isReady, previewUrl } = useWebsitePreview();
  const reportAction = useReportStepAction();

  function open() {
    reportAction("connect_widget_preview");
    openExternalUrl(previewUrl);
  }

  // Being ready isn't enough without an address to open; such a demo falls through to the checks
  // below.
  if (isReady && previewUrl) {
    return (
      <Button size="sm" icon={OpenInNew} iconPosition="right" onClick={open}>
        Preview on your site
      </Button>
    );
  }
  // With no demo, or a failed one, there is nothing to wait for, so the step stays usable without
  // a preview.
  if (!isLoading) return null;
  return (
    <Button
      size="sm"
      disabled
      iconSlot={<Loader size="sm" />}
      tooltipContent={
        <>
          We're preparing the preview for <b>{toShownHost(website)}</b>. This may take up to 2 minutes.
        </>
      }
    >
      Preparing preview
    </Button>
  );
}

export function ConnectWidgetStep() {
  // An owner who has asked for this channel can't skip the step. If the configuration has no
  // channels, skipping is allowed.
  const { intent = "sales", channels } = useSuspenseOnboardingConfiguration().data;
  const { company } = organizationQuery.useSuspenseQuery().data;
  return (
    <ChecklistNavigationStep
      title="Place widget on your website"
      description={DESCRIPTIONS[intent]}
      actionLabel="Connect widget"
      path={SettingsPaths.WEBSITES}
      isSkippable={!channels?.quintaro}
    >
      {company?.website && <PreviewButton website={company.website} />}
    </ChecklistNavigationStep>
  );
}
