import { loadScript } from "@/foundation/third-party-scripts/load-script";

export type Command = (...args: unknown[]) => void;

export interface TrackerInitResult {
  isInitialized: boolean;
  /** Only when the script could not be loaded. */
  error?: Error;
}

interface TrackerScript {
  /** The platform's name, for log messages. */
  name: string;
  scriptId: string;
  scriptUrl: string;
  /** The validation error of the options, if any. */
  fault?: string | false;
  isPresent: () => boolean;
  /** Sets up the globals that the script expects. */
  install: () => void;
  onLoad?: () => void;
}

/** Loads the script of an advertising platform, once for the life of the page. Never rejects. */
export async function initializeTracker(tracker: TrackerScript): Promise<TrackerInitResult> {
  const { name, scriptId, scriptUrl, fault, isPresent, install, onLoad } = tracker;
  if (typeof window === "undefined") {
    console.warn(`${name} can only be initialized in browser environment`);
    return { isInitialized: false };
  }
  if (fault) {
    console.warn(`${fault} - skipping initialization`);
    return { isInitialized: false };
  }
  if (isPresent() || document.getElementById(scriptId)) {
    console.warn(`${name} already initialized`);
    return { isInitialized: false };
  }
  install();
  try {
    await loadScript(scriptUrl, { id: scriptId }).loaded;
  } catch (event) {
    console.warn(`Error loading ${name} script:`, event);
    return { isInitialized: false, error: new Error(`Failed to initialize ${name}: cannot load script`) };
  }
  console.info(`${name} initialized`);
  onLoad?.();
  return { isInitialized: true };
}

/** Creates a function that queues its calls in `queueName` until the script installs a handler at `handlerName`. */
export function createCommandQueue(handlerName: string, queueName: string): Command & Record<string, unknown> {
  const waiting: unknown[][] = [];
  const queue: Command & Record<string, unknown> = Object.assign(
    (...args: unknown[]) => {
      const handler = queue[handlerName];
      if (typeof handler === "function") handler.apply(queue, args);
      else waiting.push(args);
    },
    { [queueName]: waiting },
  );
  return queue;
}

/** Forwards commands to a global function installed by a script. */
export function createCaller(getCommand: () => Command | undefined, warning: string): Command {
  return (...args) => {
    const command = typeof window === "undefined" ? undefined : getCommand();
    if (command) command(...args);
    else console.warn(warning);
  };
}
