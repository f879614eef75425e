/*
 * Shows `Button` in its variations, one exported component for each theme. The two lists of kinds
 * and sizes feed the grids, so an entry added there appears in every row built from that list.
 * `Kinds` is also rendered by the button's tests, which fail if it logs an error to the console.
 */
import { Add } from "@/icons/lib/Add";
import { ArrowForward } from "@/icons/lib/ArrowForward";
import { Delete } from "@/icons/lib/Delete";
import { Flex } from "../flex/Flex";
import { Button } from "./Button";
import type { ButtonKind, ButtonSize } from "./button.types";

/**
 * The type checks the entries but not that the list is complete, so a new kind has to be added by
 * hand. `link-inverted` is absent because it needs a dark surface and has its own example,
 * `Inverted`.
 */
const KINDS: ButtonKind[] = [
  "primary",
  "secondary",
  "basic",
  "destructive",
  "destructive-outline",
  "float",
  "highlight",
  "plain",
  "text",
  "link",
  "link-light",
];
const SIZES: ButtonSize[] = ["2xs", "xs", "xs-tall-icon", "sm", "md", "lg"];

const row = { flexWrap: "wrap", marginBottom: 12 } as const;

/**
 * One row each for the normal, disabled, loading and icon-only state. The last has no text, so it
 * needs an `aria-label`.
 */
export function Kinds() {
  return (
    <>
      <Flex gap="12px" style={row}>
        {KINDS.map((kind) => (
          <Button key={kind} kind={kind}>
            {kind}
          </Button>
        ))}
      </Flex>
      <Flex gap="12px" style={row}>
        {KINDS.map((kind) => (
          <Button key={kind} kind={kind} disabled>
            {kind}
          </Button>
        ))}
      </Flex>
      <Flex gap="12px" style={row}>
        {KINDS.map((kind) => (
          <Button key={kind} kind={kind} loading>
            {kind}
          </Button>
        ))}
      </Flex>
      <Flex gap="12px" style={row}>
        {KINDS.map((kind) => (
          <Button key={kind} kind={kind} icon={Add} aria-label={kind} />
        ))}
      </Flex>
    </>
  );
}

/**
 * Returns one row for each kind, with the six sizes three times over: label, icon with label, icon
 * alone. The same keys can recur within a row because each `map` makes a separate list.
 */
export function Sizes() {
  return (["secondary", "primary"] as const).map((kind) => (
    <Flex key={kind} gap="12px" style={row}>
      {SIZES.map((size) => (
        <Button key={size} size={size} kind={kind}>
          Reply
        </Button>
      ))}
      {SIZES.map((size) => (
        <Button key={size} size={size} kind={kind} icon={Add}>
          Reply
        </Button>
      ))}
      {SIZES.map((size) => (
        <Button key={size} size={size} kind={kind} icon={Add} aria-label="Add" />
      ))}
    </Flex>
  ));
}

/**
 * The last button has neither a label nor an `aria-label`: its name comes from the tooltip's text.
 */
export function Icons() {
  return (
    <Flex gap="12px" style={row}>
      <Button icon={Add}>New chat</Button>
      <Button icon={ArrowForward} iconPosition="right">
        Next
      </Button>
      <Button kind="text" icon={Add}>
        Add a team
      </Button>
      <Button kind="link" icon={ArrowForward} iconPosition="right">
        All reports
      </Button>
      <Button kind="plain" icon={Delete} tooltipContent="Delete view" />
    </Flex>
  );
}

/**
 * The effect needs both an icon and a label. With only one of them `Button` ignores
 * `animatedLabel`.
 */
export function AnimatedLabel() {
  return (
    <Flex gap="12px" style={row}>
      {SIZES.map((size) => (
        <Button key={size} size={size} icon={Add} animatedLabel>
          Add a tag
        </Button>
      ))}
    </Flex>
  );
}

export function Loading() {
  return (
    <Flex gap="12px" style={row}>
      <Button kind="primary" loading loaderLabel="Saving…">
        Save all changes
      </Button>
      <Button loading>Save</Button>
    </Flex>
  );
}

/**
 * The first tooltip also names its button. The second explains why the button is off, and for that
 * the button stays focusable although it is disabled.
 */
export function WithTooltip() {
  return (
    <Flex gap="12px" style={row}>
      <Button icon={Delete} tooltipContent="Delete" />
      <Button disabled tooltipContent="Only an admin can invite teammates">
        Invite
      </Button>
    </Flex>
  );
}

export function Inverted() {
  return (
    <div style={{ padding: 16, background: "var(--surface-invert-primary)", borderRadius: 8 }}>
      <Flex gap="16px">
        <Button kind="link-inverted">Learn more</Button>
        <Button kind="link-inverted" disabled>
          Learn more
        </Button>
      </Flex>
    </div>
  );
}

/**
 * The wrapper's fixed width gives the button something to fill.
 */
export function FullWidth() {
  return (
    <div style={{ width: 280 }}>
      <Button kind="primary" fullWidth>
        Sign in
      </Button>
    </div>
  );
}

/**
 * An `href` turns the button into an `a` element.
 */
export function LinkButton() {
  return <Button href="#reports">Reports</Button>;
}
