/*
 * Shows the alert in its full and inline forms, once for each kind, and with its actions stacked.
 * The buttons do nothing here.
 */
import { noop } from "@/foundation/async/noop";
import { Alert } from "./Alert";

/**
 * `as const` keeps the literal types, without which `kind` would be a plain string and not fit the
 * prop.
 */
const KINDS = ["info", "success", "warning", "error"] as const;

export function Full() {
  return KINDS.map((kind) => (
    <div key={kind} style={{ marginBottom: 12 }}>
      <Alert
        kind={kind}
        title="Registration details couldn’t load"
        primaryButton={{ children: "Try again", onClick: noop }}
        secondaryButton={{ children: "Back to SMS settings", onClick: noop }}
        onClose={noop}
      >
        Check your connection and try once more.
      </Alert>
    </div>
  ));
}

export function Inline() {
  return KINDS.map((kind) => (
    <div key={kind} style={{ marginBottom: 12, maxWidth: 420 }}>
      <Alert kind={kind} variant="inline">
        This address is used by another team already.
      </Alert>
    </div>
  ));
}

/**
 * The narrow box shows the case the vertical layout suits: a button below the text instead of
 * beside it.
 */
export function ActionsBelow() {
  return (
    <div style={{ maxWidth: 360 }}>
      <Alert kind="warning" actionsLayout="vertical" primaryButton={{ children: "Verify the domain", onClick: noop }}>
        Mails from this address may land in the spam folder.
      </Alert>
    </div>
  );
}
