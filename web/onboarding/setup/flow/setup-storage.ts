import { parseJsonSafe, StorageKeys } from "@/foundation/storage/json";
import type { OnboardingConfiguration, OnboardingProgress } from "@/services/onboarding/onboarding.types";

const ENTRIES = ["last-step", "skipped-steps", "ai-agent-enabled", "unsent-answers", "completion"] as const;
type Entry = (typeof ENTRIES)[number];

/** The end of the set-up, as it is sent to the service and reported. */
export interface SetupCompletion {
  progress: Partial<OnboardingProgress>;
  event?: Partial<Record<"source" | "is_ai_agent_enabled" | "is_widget_activated", string | boolean>>;
}

export type SetupStorage = ReturnType<typeof createSetupStorage>;

/** What this device remembers of the set-up of one organization, until that is complete. */
export function createSetupStorage(organizationId: string, storage: Storage = localStorage) {
  const getKey = (entry: Entry) => `${StorageKeys.SETUP.WIZARD}.${organizationId}.${entry}`;
  const read = (entry: Entry) => storage.getItem(getKey(entry));
  function write(entry: Entry, value: string): void {
    try {
      storage.setItem(getKey(entry), value);
    } catch (error) {
      // A full or forbidden storage must not stop the wizard.
      console.warn("Failed to remember the progress of the set-up", error);
    }
  }

  return {
    /** The step that the wizard last moved past. */
    getLastStepKey: () => read("last-step"),
    setLastStepKey: (key: string) => write("last-step", key),

    getSkippedStepKeys(): string[] {
      const stored = parseJsonSafe<unknown>(read("skipped-steps"));
      return Array.isArray(stored) ? stored.filter((key) => typeof key === "string") : [];
    },
    setSkippedStepKeys: (keys: readonly string[]) => write("skipped-steps", JSON.stringify(keys)),

    /** The wizard has switched the AI agent on, which it does only once. */
    wasAiAgentEnabled: () => read("ai-agent-enabled") === "1",
    markAiAgentEnabled: () => write("ai-agent-enabled", "1"),

    /** The answers that the service hasn't taken yet. */
    getUnsentAnswers: () => parseJsonSafe<Partial<OnboardingConfiguration>>(read("unsent-answers")) ?? {},
    setUnsentAnswers(answers: Partial<OnboardingConfiguration>): void {
      if (Object.keys(answers).length > 0) write("unsent-answers", JSON.stringify(answers));
      else storage.removeItem(getKey("unsent-answers"));
    },

    /** A completion that failed and is tried again when the page next starts. */
    getFailedCompletion: () => parseJsonSafe<SetupCompletion>(read("completion")),
    setFailedCompletion: (completion: SetupCompletion) => write("completion", JSON.stringify(completion)),

    clear(): void {
      for (const entry of ENTRIES) storage.removeItem(getKey(entry));
    },
  };
}
