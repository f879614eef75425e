interface ScriptOptions {
  /** Used to detect whether the script is already in the page. */
  id?: string;
  defer?: boolean;
  /** Most scripts go before everything else in the head. */
  place?: "first" | "last";
}

/** Adds a third-party script to the page. If it fails to load, rejects and leaves the element in place. */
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
