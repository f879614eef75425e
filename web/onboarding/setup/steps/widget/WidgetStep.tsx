/*
 * Lets the owner choose the widget's theme, its color and, outside the legacy chat flow, the AI
 * agent's name. Edits go into the shared preview config at once, and nothing is stored until the
 * step is submitted. Submitting saves the theme and the name side by side, shows one toast if
 * either fails, then tracks the choices and completes the step in both cases.
 */
import { useState } from "react";
import { getAgentNameError } from "@/ai-agents/create/ai-agent-name";
import { FieldGroup } from "@/design-system/field/FieldGroup";
import { Input } from "@/design-system/input/Input";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { Text } from "@/design-system/text/Text";
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { usePatchAiAgent } from "@/services/ai-agents/agents/agents.patch";
import { track } from "@/services/analytics/analytics.instance";
import { saveWidgetTheme } from "@/services/configuration/properties/widget-theme";
import { useCompleteStep } from "../../flow/use-complete-step";
import { useIsLegacyChatFlow } from "../../flow/use-is-legacy-chat-flow";
import { useSetupAnswers } from "../../flow/use-setup-answers";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import type { WidgetPreviewConfig } from "../../preview/preview-config";
import { SampleChatPreview } from "../../preview/SampleChatPreview";
import { useWidgetPreviewConfig } from "../../preview/WidgetPreviewConfigProvider";
import { ColorSection } from "./ColorSection";
import { isPaletteColor, isSameColor, toThemeColor } from "./widget-palette";

type Theme = WidgetPreviewConfig["themeVariant"];

const THEMES: { id: Theme; label: string }[] = [
  { id: "light", label: "Light" },
  { id: "dark", label: "Dark" },
];

/**
 * A missing name becomes an empty one and outer spaces are dropped, so validating, saving and
 * comparing all work on the same text while the input keeps what was typed.
 */
const getName = ({ agentName = "" }: WidgetPreviewConfig) => agentName.trim();

/**
 * Compares the config from when the step opened with the submitted one. From light #0066FF, a
 * switch to dark gives #3385FF, which counts as a new theme but not a new color. Dark #4CB37B
 * would be a modified color, and #123456 a custom one as well.
 */
function trackStep(initial: WidgetPreviewConfig, chosen: WidgetPreviewConfig, hasName: boolean): void {
  const { themeVariant: theme, primaryColor: color } = chosen;
  // The shades of the palette follow the theme, which doesn't count as another color.
  const isColorModified = !isSameColor(toThemeColor(initial.primaryColor, initial.themeVariant, theme), color);
  track().setupFlowWidgetStepCompleted({
    is_theme_modified: theme !== initial.themeVariant,
    is_widget_color_modified: isColorModified,
    is_custom_color_used: isColorModified && !isPaletteColor(theme, color),
    widget_theme: theme === "light" ? "bright" : "dark",
    is_name_modified: hasName && getName(chosen) !== getName(initial),
  });
}

export function WidgetStep() {
  const { intent = "sales" } = useSetupAnswers();
  const isLegacyChatFlow = useIsLegacyChatFlow();
  const { config, setConfig } = useWidgetPreviewConfig();
  // Only the first render's config is kept, because later edits replace `config` and tracking
  // needs the values from before them.
  const [initialConfig] = useState(config);
  const [isSaving, setIsSaving] = useState(false);
  const { mutateAsync: patchAgent } = usePatchAiAgent();
  const { completeStep, isCompleting } = useCompleteStep();
  const { themeVariant, primaryColor } = config;
  const hasName = !isLegacyChatFlow;
  // Stays undefined in the legacy flow, where there is no name field in which an error could be
  // corrected.
  const nameError = hasName ? getAgentNameError(getName(config)) : undefined;

  // Renames the first agent of the list. With an empty list there is nothing to rename, and that
  // counts as a success.
  async function saveName(): Promise<void> {
    const [id] = await aiAgentsQuery.ensure();
    if (id) await patchAgent({ data: { id, name: getName(config) } });
  }

  async function save(): Promise<void> {
    setIsSaving(true);
    // Turns a rejection into a logged `false`, so `Promise.all` waits for both saves and one
    // failure can't hide the result of the other.
    const attempt = (work: Promise<void>, message: string) =>
      work.then(
        () => true,
        (error) => {
          logError(message, error);
          return false;
        },
      );
    // Without a name field the second entry is simply `true`, so only a save that was tried and
    // failed can put `false` in the results.
    const results = await Promise.all([
      attempt(
        saveWidgetTheme({ variant: themeVariant, primary_color: primaryColor }),
        "Error updating widget properties:",
      ),
      !hasName || attempt(saveName(), "Error updating agent name:"),
    ]);
    if (results.includes(false))
      showToast({ kind: "error", content: "Couldn't save your changes. Update them later in widget settings." });
    trackStep(initialConfig, config, hasName);
    // Runs after a failed save too: the toast sends the owner to the widget settings instead of
    // holding them in the wizard.
    completeStep();
    setIsSaving(false);
  }

  // The color is converted from the theme that is still current, so both values have to change in
  // one call. Going from light to dark turns Black #1B1B20 into White #F0F0F0, as both are fifth
  // in their palettes.
  function changeTheme(theme: Theme): void {
    setConfig({ themeVariant: theme, primaryColor: toThemeColor(primaryColor, themeVariant, theme) });
  }

  // Covers the saves and then the completion of the step, to keep a second submit from starting
  // during either.
  const isBusy = isSaving || isCompleting;
  return (
    <>
      <SampleChatPreview conversation={intent} />
      <SetupStepLayout
        title={isLegacyChatFlow ? "Give your widget a new look" : "Make the widget yours"}
        description="You can customize the widget later in settings."
        onSubmit={() => !isBusy && !nameError && void save()}
        primaryButton={{ disabled: isBusy || nameError !== undefined, loading: isBusy }}
      >
        {hasName && (
          <Input
            labelText="AI Agent name"
            boldLabel
            value={config.agentName ?? ""}
            error={nameError !== undefined}
            errorMessage={nameError}
            onChange={({ target }) => setConfig({ agentName: target.value })}
          />
        )}
        <FieldGroup>
          <Text bold>Theme</Text>
          <SegmentedControl
            aria-label="Theme"
            fullWidth
            buttons={THEMES}
            currentId={themeVariant}
            onButtonClick={(id) => changeTheme(id === "dark" ? "dark" : "light")}
          />
        </FieldGroup>
        <ColorSection
          theme={themeVariant}
          color={primaryColor}
          onChange={(color) => setConfig({ primaryColor: color })}
        />
      </SetupStepLayout>
    </>
  );
}
