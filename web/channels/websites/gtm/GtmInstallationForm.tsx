/*
 * Lets the user confirm the GTM container found on the website or choose another one, and submits
 * the choice. One hook holds the form and all its state, and the parts here only render the
 * resulting step object. The detected container shows first or the pickers do, depending on
 * editsRecommendedContainer, while the submit button below stays the same for both.
 */
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { PickerField } from "@/design-system/form/bound-fields";
import { Form } from "@/design-system/form/Form";
import { Icon } from "@/design-system/icon/Icon";
import { Pill } from "@/design-system/pill/Pill";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { LabelInfoTooltip } from "@/design-system/tooltip/LabelInfoTooltip";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { GoogleTagManagerColored } from "@/icons/lib/GoogleTagManagerColored";
import styles from "../flow/Flow.module.css";
import { StepActions } from "../flow/Instructions";
import { getGuideUrl } from "../installation-methods";
import { useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationPlacement } from "../widget-installation-events";
import { useGtmInstallationForm } from "./use-gtm-installation-form";

/**
 * Taken from the hook's return type, so the parts below follow the hook when its result changes.
 */
type Step = ReturnType<typeof useGtmInstallationForm>;

/**
 * Without access the second line leaves out the container's id and a warning pill appears. The
 * title falls back to the id when the name is unknown. Changing the container sets
 * editsRecommendedContainer, which swaps this row for the pickers and so removes the very button
 * that was clicked; its handler therefore goes through passFocusOn.
 */
function DetectedContainer({ step }: { step: Step }) {
  if (step.isLoadingDetectedContainer) return <SkeletonText animated height={40} />;
  const lacksAccess = step.userLacksPermissionsToDetectedContainer;
  return (
    <div className={styles.row}>
      <Icon source={GoogleTagManagerColored} size="xlarge" />
      <div className={styles.grow}>
        <Text as="div" bold>
          {step.detectedContainerName ?? step.detectedContainerId}
        </Text>
        <Text as="div" size="sm" className={styles.quiet}>
          {lacksAccess ? "Found on your website" : `${step.detectedContainerId}, found on your website`}
        </Text>
      </div>
      {lacksAccess && <Pill kind="warning" value="No access" />}
      <Button size="sm" onClick={passFocusOn(() => step.setEditsRecommendedContainer(true))}>
        Change container
      </Button>
    </div>
  );
}

function ContainerPickers({ step }: { step: Step }) {
  // retryOptions doubles as the error flag: the alert shows while it is set, and its button calls
  // it. The pickers stay on the page beneath the alert.
  const { form, retryOptions } = step;
  return (
    <>
      {retryOptions && (
        <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: retryOptions }}>
          We couldn't load your GTM accounts and containers.
        </Alert>
      )}
      <PickerField
        control={form.control}
        name="selectedAccount"
        labelText="GTM account"
        labelAdornment={<LabelInfoTooltip placement="top" content="Select your GTM account connected to this site." />}
        placeholder="Select an account"
        options={step.accountOptions}
        data-testid="gtm-account-picker"
        listFullWidth
        hideClearButton
      />
      <PickerField
        control={form.control}
        name="selectedContainer"
        labelText="Container"
        labelAdornment={
          <LabelInfoTooltip placement="top" content="The GTM container where the widget tag will be added." />
        }
        placeholder="Select a container"
        options={step.containerOptions}
        disabled={step.isContainerPickerDisabled}
        data-testid="gtm-container-picker"
        listFullWidth
        hideClearButton
      />
      {step.hasSelectedContainer && !step.hasSelectedDetectedContainer && (
        <Text size="sm" className={styles.quiet}>
          Make sure this container is added to your website.
        </Text>
      )}
    </>
  );
}

export function GtmInstallationForm({ websiteUuid }: { websiteUuid: string }) {
  // Called once here and handed down, so both views and the submit button work on the same form. A
  // second call in a child would give that child a form state of its own.
  const step = useGtmInstallationForm(websiteUuid);
  const analytics = useWidgetInstallationAnalytics();
  // Only explains the disabled button; hasSelectedContainer alone disables it. With no access and
  // nothing selected this is true and the tooltip shows. Once another container is picked it turns
  // false, the tooltip goes and the button is enabled, although access to the detected container
  // is still lacking.
  const isBlocked = step.userLacksPermissionsToDetectedContainer && !step.hasSelectedContainer;

  // Opens the guide from a click handler rather than a link, so that the event is reported first.
  function readGuide() {
    analytics.trackMethodWizardStepReadGuideClicked("gtm", WidgetInstallationPlacement.GTM_SETUP_VIEW);
    openExternalUrl(getGuideUrl("gtm"));
  }

  return (
    <Form noValidate className={styles.card} onSubmit={step.onSubmit}>
      <Text bold>Choose the container for the widget's tag</Text>
      {step.editsRecommendedContainer ? <ContainerPickers step={step} /> : <DetectedContainer step={step} />}
      <StepActions>
        <Button
          kind="primary"
          size="lg"
          type="submit"
          disabled={!step.hasSelectedContainer}
          loading={step.form.isSaving}
          tooltipContent={isBlocked && "Ask your GTM admin for access or select another container to continue."}
          tooltipProps={{ placement: "top" }}
        >
          Continue
        </Button>
        <Button kind="plain" size="lg" onClick={readGuide}>
          Read guide
        </Button>
      </StepActions>
    </Form>
  );
}
