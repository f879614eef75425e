/*
 * Shows a whole screen with a back link, a header button and two tabs. The selected tab is kept as
 * its label, and both the tabs and the header button set it, so the button works as a shortcut to
 * the second tab.
 */
import { useState } from "react";
import { Button } from "../button/Button";
import { CopyField } from "../copy-field/CopyField";
import { EmptyState } from "../empty-state/EmptyState";
import { TicketsIllustration } from "../illustration/TicketsIllustration";
import { InstructionsList } from "../instructions-list/InstructionsList";
import { LabelInfoTooltip } from "../tooltip/LabelInfoTooltip";
import { ExampleScreen } from "./ExampleScreen";
import { Page } from "./Page";

/**
 * The labels serve as keys and as state, and the code below repeats them as literals. Rename them
 * in all places, or the button would select a tab that doesn't exist.
 */
const TABS = ["Forwarding", "Instructions"];

function Email() {
  const [tab, setTab] = useState(TABS[0]);
  return (
    <Page
      title="Email"
      titleAdornment={<LabelInfoTooltip content="Every email you forward becomes a ticket." />}
      back={{ to: "/channels", label: "Back to channels" }}
      actions={
        <Button size="sm" kind="primary" onClick={() => setTab("Instructions")}>
          Set up forwarding
        </Button>
      }
      tabs={TABS.map((label) => ({ key: label, label, selected: label === tab, onClick: () => setTab(label) }))}
      width="form-sm"
    >
      {tab === "Forwarding" ? (
        <EmptyState
          illustration={<TicketsIllustration />}
          title="Turn your emails into tickets"
          description="Forward a copy of your emails to your inbox address and answer them as a team."
        />
      ) : (
        <>
          <CopyField label="Your inbox address" value="10482@tickets.ruxo.example" />
          <InstructionsList
            steps={["Open the settings of your mailbox.", "Add your inbox address under forwarding."]}
          />
        </>
      )}
    </Page>
  );
}

/**
 * The wrapper is needed because the page's back link uses router hooks, which throw outside a
 * router.
 */
export function WithTabsAndActions() {
  return (
    <ExampleScreen>
      <Email />
    </ExampleScreen>
  );
}
