import type { ComponentProps, MouseEvent } from "react";

function editValue({ target }: MouseEvent): void {
  // Whoever has drawn the pointer over a value selects it.
  if (getSelection()?.type !== "Range") (target as Element).querySelector<HTMLElement>("[data-editable]")?.click();
}

/** The line of a value in the details. A click beside the value begins its edit, too. */
export function ValueLine(props: ComponentProps<"div">) {
  // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the value itself takes the keys.
  return <div {...props} onClick={editValue} />;
}
