/*
 * Keeps the widget's settings and one conversation player above the steps, so both outlive a
 * change of step. Settings start from defaults, the intent's preset and the saved look, and then
 * change through `setConfig` or a new intent. Readers get the merged result through
 * `useWidgetPreviewConfig`.
 */
import { createContext, type ReactNode, use, useCallback, useMemo, useState } from "react";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { useSuspenseOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { WidgetPreviewProvider } from "@/widget/preview/WidgetPreviewContext";
import { createConversationPlayer } from "./conversation-player";
import { DEFAULT_PRIMARY_COLOR, getIntentPreset, type WidgetPreviewConfig } from "./preview-config";

interface PreviewConfigState {
  config: WidgetPreviewConfig;
  /** Changes a part of the settings. A theme set here no longer follows that of the application. */
  setConfig: (changes: Partial<WidgetPreviewConfig>) => void;
  player: ReturnType<typeof createConversationPlayer>;
}

const PreviewConfigContext = createContext<PreviewConfigState | null>(null);

interface WidgetPreviewConfigProviderProps {
  /** The look that was chosen for the widget before. */
  savedLook?: Pick<WidgetPreviewConfig, "themeVariant" | "primaryColor">;
  children: ReactNode;
}

/** Holds the widget preview of the whole wizard, so that what one step has set stays in the next. */
export function WidgetPreviewConfigProvider({ savedLook, children }: WidgetPreviewConfigProviderProps) {
  // Without a chosen intent the preview shows the one for sales.
  const intent = useSuspenseOnboardingConfiguration().data.intent ?? "sales";
  const themeVariant = useEffectiveTheme();
  const [lastIntent, setLastIntent] = useState(intent);
  // Runs only on mount, so a later `savedLook` has no effect. Later spreads win: the saved look
  // outranks the intent's preset.
  const [settings, setSettings] = useState<Partial<WidgetPreviewConfig>>(() => ({
    primaryColor: DEFAULT_PRIMARY_COLOR[themeVariant],
    ...getIntentPreset(intent),
    ...savedLook,
  }));
  // Setting state during render makes React render again before the children do, so they don't see
  // the old preset with the new intent. Updating `lastIntent` ends the repetition. The new preset
  // replaces the settings it names and leaves the others.
  if (intent !== lastIntent) {
    setLastIntent(intent);
    setSettings({ ...settings, ...getIntentPreset(intent) });
  }

  // The updater form merges successive changes and needs no dependencies, so effects that list
  // `setConfig` don't run again because of it.
  const setConfig = useCallback(
    (changes: Partial<WidgetPreviewConfig>) => setSettings((current) => ({ ...current, ...changes })),
    [],
  );
  // React calls the function once, as a lazy initializer. A new player for each render would
  // forget which conversation was played last.
  const [player] = useState(createConversationPlayer);
  const state = useMemo(
    (): PreviewConfigState => ({
      config: { themeVariant, primaryColor: DEFAULT_PRIMARY_COLOR[themeVariant], ...settings },
      setConfig,
      player,
    }),
    [themeVariant, settings, setConfig, player],
  );
  return (
    <WidgetPreviewProvider>
      <PreviewConfigContext value={state}>{children}</PreviewConfigContext>
    </WidgetPreviewProvider>
  );
}

export function useWidgetPreviewConfig(): PreviewConfigState {
  const state = use(PreviewConfigContext);
  if (!state) throw new Error("The widget preview's settings need a WidgetPreviewConfigProvider.");
  return state;
}
