/** Vite requests each stylesheet only once, so code that is imported again after an outage would stay unstyled. */
export function retryStylesheetsWhenOnline(): void {
  window.addEventListener(
    "error",
    ({ target }) => {
      if (navigator.onLine || !(target instanceof HTMLLinkElement) || target.rel !== "stylesheet") return;
      window.addEventListener("online", () => target.replaceWith(target.cloneNode()), { once: true });
    },
    { capture: true },
  );
}
