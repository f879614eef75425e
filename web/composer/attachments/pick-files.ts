/** Opens the system's file chooser and calls back with what was chosen. */
export function pickFiles(onPick: (files: File[]) => void, { accept = "", multiple = true } = {}): void {
  const input = document.createElement("input");
  input.type = "file";
  input.accept = accept;
  input.multiple = multiple;
  input.addEventListener("change", () => {
    const files = [...(input.files ?? [])];
    if (files.length > 0) onPick(files);
  });
  input.click();
}
