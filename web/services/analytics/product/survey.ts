/*
 * Loads a survey module on demand and forwards events and user attributes to it. Initialization
 * starts the load without waiting; calls made from then on are queued on the module's promise and
 * run once setup has finished. Calls made before initialization are dropped with a warning.
 */
import { loadThirdPartyModule } from "@/foundation/third-party-scripts/load-third-party-module";

type Attributes = Record<string, string | number | boolean>;

/** The exports of the configured survey module. */
interface SurveyProgram {
  setup: (options: { environmentId: string }) => void | Promise<void>;
  track: (event: string, properties?: object) => void;
  setAttributes: (attributes: Attributes) => void;
}

interface SurveyOptions {
  environmentId?: string;
  moduleUrl?: string;
  setUserCallback?: (identifyAndSetAttributes: (attributes: Attributes) => void) => void;
}

function createSurveyClient(environmentId: string, moduleUrl: string) {
  // The promise resolves only after setup has completed, so no event or attribute can reach the
  // module earlier.
  const program = loadThirdPartyModule<SurveyProgram>(moduleUrl).then(async (survey) => {
    await survey.setup({ environmentId });
    return survey;
  });
  // Actions attached to the same promise run in the order of the calls. A failed load or a
  // throwing action ends in a warning, not in an error for the caller.
  const use = (action: (survey: SurveyProgram) => void) =>
    void program.then(action).catch((error) => console.warn("The survey failed:", error));
  return {
    trackEvent: (event: string, properties?: object) => use((survey) => survey.track(event, properties)),
    identifyAndSetAttributes: (attributes: Attributes) => use((survey) => survey.setAttributes(attributes)),
  };
}

/** Third-party in-app surveys, targeted by the agent's attributes and actions. */
export function createSurvey() {
  let client: ReturnType<typeof createSurveyClient> | null = null;
  return {
    initialize({ environmentId, moduleUrl, setUserCallback }: SurveyOptions): void {
      // Checked before the existing client, so a call without configuration only warns, even after
      // a successful start.
      if (!environmentId || !moduleUrl) {
        console.warn("The survey environment is not set - skipping initialization");
        return;
      }
      // A second client would load and set up the survey again.
      if (client) throw new Error("The survey client is already initialised");
      client = createSurveyClient(environmentId, moduleUrl);
      // Runs at once, before the module has loaded; attributes set here are queued ahead of events
      // tracked later.
      setUserCallback?.(client.identifyAndSetAttributes);
    },
    trackEvent(event: string, properties?: object): void {
      if (client) client.trackEvent(event, properties);
      else console.warn("The survey is not initialised - skipping event tracking");
    },
    identifyAndSetAttributes(attributes: Attributes): void {
      if (client) client.identifyAndSetAttributes(attributes);
      else console.warn("The survey is not initialised - skipping attribute setting");
    },
  };
}
