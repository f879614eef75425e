import type { ReactNode } from "react";
import { Alert } from "@/design-system/alert/Alert";

/** The button that verifies is below the list of records, often a screen away from this alert. */
const scrollIntoView = (element: HTMLElement | null) => void element?.scrollIntoView({ block: "nearest" });

/** Reports that the DNS records added by hand weren't found. */
export function VerificationFailedAlert({ title, children }: { title: string; children?: ReactNode }) {
  return (
    <div ref={scrollIntoView}>
      <Alert kind="error" title={title}>
        {children}
        <div>
          Check that all required DNS records are added correctly, including punctuation, or contact your domain
          provider for help.
        </div>
      </Alert>
    </div>
  );
}
