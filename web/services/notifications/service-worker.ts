/**
 * Registers and finds service workers, turning failures into a `ServiceWorkerError` whose type
 * tells which step failed. Both functions get the container first, outside their `try`, so missing
 * support keeps its own type and isn't wrapped as a failed registration. The error that the
 * browser gave stays available on the new one.
 */
export const ServiceWorkerErrorType = {
  NotSupported: "not-supported",
  RegistrationFailed: "registration-failed",
  UpdateFailed: "update-failed",
  UnregisterFailed: "unregister-failed",
  RegistrationError: "registration-error",
} as const;
export type ServiceWorkerErrorType = (typeof ServiceWorkerErrorType)[keyof typeof ServiceWorkerErrorType];

/** Its type names the step that has failed. */
export class StepError<Type extends string> extends Error {
  constructor(
    message: string,
    readonly type: Type,
    readonly originalError?: unknown,
  ) {
    // Also sets the standard `cause`, which consoles and error reports can follow.
    super(message, { cause: originalError });
  }
}

export class ServiceWorkerError extends StepError<ServiceWorkerErrorType> {
  override name = "ServiceWorkerError";
}

/**
 * Throws instead of returning undefined, so callers can use the container directly.
 */
function getContainer(): ServiceWorkerContainer {
  // Absent also where the page isn't on a secure origin.
  const { serviceWorker }: Partial<Navigator> = navigator;
  if (serviceWorker) return serviceWorker;
  throw new ServiceWorkerError("Service Worker is not supported", ServiceWorkerErrorType.NotSupported);
}

/** Registers the service worker; the browser keeps one per scope. */
export async function registerServiceWorker(
  scriptUrl: string,
  options?: RegistrationOptions,
  { onUpdate }: { onUpdate?: (event: Event) => void } = {},
): Promise<ServiceWorkerRegistration> {
  const container = getContainer();
  try {
    const registration = await container.register(scriptUrl, options);
    registration.addEventListener("updatefound", (event) => {
      console.info("Found Service Worker update for", registration.scope);
      // Kept in a constant because `installing` is cleared once the worker moves on, while the
      // listener below still reads its state.
      const worker = registration.installing;
      worker?.addEventListener("statechange", (change) =>
        console.info("New Service Worker state change", worker.state, change),
      );
      // Runs when a new worker starts to install, not when it has taken over; a first installation
      // can trigger it, too.
      onUpdate?.(event);
    });
    return registration;
  } catch (error) {
    const { RegistrationFailed } = ServiceWorkerErrorType;
    throw new ServiceWorkerError("Failed to register service worker", RegistrationFailed, error);
  }
}

/**
 * Resolves to undefined when no registration matches, which isn't an error.
 */
export async function getServiceWorkerRegistration(scope?: string): Promise<ServiceWorkerRegistration | undefined> {
  const container = getContainer();
  try {
    // The `await` matters: without it a rejection would bypass the `catch`.
    return await container.getRegistration(scope);
  } catch (error) {
    const { RegistrationError } = ServiceWorkerErrorType;
    throw new ServiceWorkerError("Failed to get service worker registration", RegistrationError, error);
  }
}
