/*
 * Turns the organization's id and a chosen framework into copyable code with numbered
 * instructions. useInstallCode holds the choice and a copied flag for the host, which spreads the
 * result into InstallCodePanel and can react to the flag itself. The panel hands its copy handler
 * down through WidgetCode to Snippet, so a copy of the widget code travels back up as an analytics
 * event and a raised flag.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { CopyButton } from "@/design-system/copy-button/CopyButton";
import { InstructionsList } from "@/design-system/instructions-list/InstructionsList";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { getConfig } from "@/foundation/config/config.instance";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { buildWidgetCode } from "@/services/websites/widget-code";
import { sourceForFramework, useWidgetInstallationAnalytics } from "../use-widget-installation-analytics";
import { WidgetInstallationEvent, type WidgetInstallationPlacement } from "../widget-installation-events";
import styles from "./Code.module.css";
import { FRAMEWORKS, InstallationFramework, WIDGET_PACKAGES } from "./installation-frameworks";

/**
 * The control identifies its buttons by id, so the framework key serves as that id and comes back
 * in selectFramework.
 */
const BUTTONS = FRAMEWORKS.map(({ key, label, icon }) => ({ id: key, label, icon }));

/** The chosen framework, and whether its code has been copied. */
export function useInstallCode() {
  const [framework, setFramework] = useState<InstallationFramework>(InstallationFramework.HTML);
  const [wasActionTriggered, setWasActionTriggered] = useState(false);
  function selectFramework(id: string) {
    // The control hands back a plain string, so it is looked up to regain the narrow type; an id
    // that matches no framework gives HTML.
    setFramework(FRAMEWORKS.find(({ key }) => key === id)?.key ?? InstallationFramework.HTML);
    // A copy counts for one framework only: after a switch from React to Vue, the Vue code has yet
    // to be copied.
    setWasActionTriggered(false);
  }
  return { framework, selectFramework, wasActionTriggered, setWasActionTriggered };
}

interface SnippetProps {
  code: string;
  label?: string;
  onCopy?: () => void;
}

function Snippet({ code, label = "Copy code", onCopy }: SnippetProps) {
  return (
    // Copying a selection counts like the button.
    <div className={styles.snippet} onCopy={onCopy}>
      <pre className={styles.code}>{code}</pre>
      <CopyButton value={code} kind="secondary" label={label} copiedLabel="Copied" onCopy={onCopy} />
    </div>
  );
}

/** The organization's widget code for one framework. */
export function WidgetCode({ framework = "html", onCopy }: { framework?: InstallationFramework; onCopy: () => void }) {
  const { data, isLoadingError, refetch } = organizationQuery.useQuery();
  // A retry button replaces the code only when there is none to show, since isLoadingError means
  // that the first load failed.
  if (isLoadingError)
    return (
      <Alert kind="error" variant="inline" primaryButton={{ children: "Try again", onClick: () => void refetch() }}>
        We couldn't load your code.
      </Alert>
    );
  if (!data) return <SkeletonText animated height={138} />;
  // HTML needs a script tag built from the configured script address; the others have a package
  // whose sample needs just the id.
  const code =
    framework === "html"
      ? buildWidgetCode(getConfig().widgetInstallation.scriptUrl, data.organization_id)
      : WIDGET_PACKAGES[framework].getUsage(data.organization_id);
  // The key remounts the snippet on a switch, so the copy button of the new code doesn't start in
  // the copied state of the old.
  return <Snippet key={framework} code={code} onCopy={onCopy} />;
}

/**
 * Extends the hook's result so that a host can spread it whole, although the panel itself doesn't
 * read wasActionTriggered.
 */
interface InstallCodePanelProps extends ReturnType<typeof useInstallCode> {
  placement: WidgetInstallationPlacement;
}

/** The framework switch, with the instructions and the code of the chosen one. */
export function InstallCodePanel({
  framework,
  selectFramework,
  setWasActionTriggered,
  placement,
}: InstallCodePanelProps) {
  const { trackButton } = useWidgetInstallationAnalytics();
  function onCopy() {
    trackButton(WidgetInstallationEvent.CODE_COPIED, placement, sourceForFramework(framework));
    setWasActionTriggered(true);
  }
  const code = <WidgetCode framework={framework} onCopy={onCopy} />;
  // Only the widget code gets onCopy. Copying the npm command neither raises the flag nor sends
  // the event, since the installation isn't done with that alone.
  const steps =
    framework === "html"
      ? [
          <>
            Paste this code before the <b>{"</body>"}</b> tag on every page of your website.{code}
          </>,
        ]
      : [
          <>
            Install the package.
            <Snippet key={framework} code={`npm install ${WIDGET_PACKAGES[framework].name}`} label="Copy command" />
          </>,
          <>Add the widget to your application's root component.{code}</>,
        ];
  return (
    <div className={styles.stack}>
      <SegmentedControl
        aria-label="Framework"
        size="lg"
        fullWidth
        buttons={BUTTONS}
        currentId={framework}
        onButtonClick={selectFramework}
      />
      <InstructionsList steps={[...steps, "Publish your changes and open your website."]} />
    </div>
  );
}
