import { type ComponentProps, createContext, type ReactNode, use, useState } from "react";
import { createPortal } from "react-dom";
import { Page } from "@/design-system/page/Page";
import styles from "./PreviewPage.module.css";

const PreviewColumn = createContext<HTMLElement | null>(null);

/** A page with a column for the widget's preview beside it, where there is room. */
export function PreviewPage(props: Omit<ComponentProps<typeof Page>, "width">) {
  const [column, setColumn] = useState<HTMLElement | null>(null);
  return (
    <div className={styles.columns}>
      <div className={styles.settings}>
        <PreviewColumn value={column}>
          <Page {...props} width="form-md" />
        </PreviewColumn>
      </div>
      <div ref={setColumn} className={styles.preview} />
    </div>
  );
}

/** Renders its content in the preview column of the `PreviewPage` around it. */
export function InPreviewColumn({ children }: { children: ReactNode }) {
  const column = use(PreviewColumn);
  return column && createPortal(children, column);
}
