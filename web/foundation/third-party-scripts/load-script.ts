interface ScriptOptions {
  /** Tells whether the script is in the page already. */
  id?: string;
  defer?: boolean;
  /** Most scripts go before everything else in the head. */
  place?: "first" | "last";
}

/** Puts a script of another maker into the page. Rejects, and leaves the element, when it can't be loaded. */
export function loadScript(
  src: string,
  { id = "", defer = false, place = "first" }: ScriptOptions = {},
): { element: HTMLScriptElement; loaded: Promise<void> } {
  const element = document.createElement("script");
  const loaded = new Promise<void>((resolve, reject) => {
    element.addEventListener("load", () => resolve());
    element.addEventListener("error", reject);
  });
  element.id = id;
  element.async = true;
  element.defer = defer;
  element.src = src;
  if (place === "first") document.head.prepend(element);
  else document.head.append(element);
  return { element, loaded };
}
