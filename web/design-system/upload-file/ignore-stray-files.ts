function ignore(event: Event): void {
  const { dataTransfer, defaultPrevented, target } = event as DragEvent;
  if (defaultPrevented || !dataTransfer?.types.includes("Files")) return;
  if (target instanceof HTMLInputElement && target.type === "file") return;
  event.preventDefault();
  dataTransfer.dropEffect = "none";
}

/** Files that nothing takes would replace the page in Firefox, with all that is typed there. */
export function ignoreStrayFiles(page: EventTarget = window): () => void {
  for (const type of ["dragover", "drop"]) page.addEventListener(type, ignore);
  return () => {
    for (const type of ["dragover", "drop"]) page.removeEventListener(type, ignore);
  };
}
