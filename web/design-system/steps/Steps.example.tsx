/*
 * Plays through a setup in three steps, with a picture beside them. One component holds the step
 * number and the form, and shows the `StepFrame` that fits the number. Saving a valid address
 * leads from step 1 to 2, while skipping goes straight to 3. Finishing starts again at 1.
 */
import { useState } from "react";
import { z } from "zod";
import { sleep } from "@/foundation/async/promise-utils";
import { CopyField } from "../copy-field/CopyField";
import { TextField } from "../form/bound-fields";
import { useSchemaForm } from "../form/use-schema-form";
import { ChatIllustration } from "../illustration/ChatIllustration";
import { TicketsIllustration } from "../illustration/TicketsIllustration";
import { InstructionsList } from "../instructions-list/InstructionsList";
import { ExampleScreen } from "../page/ExampleScreen";
import { StepFrame } from "./StepFrame";
import { Stepper } from "./Stepper";
import styles from "./Steps.example.module.css";

/**
 * The message is what the user reads when the address fails validation.
 */
const schema = z.object({ email: z.email("Enter an email address, such as help@example.com.") });

function ForwardingSetup() {
  const [step, setStep] = useState(1);
  // Kept above the steps, because step 2 reads the address after the field of step 1 is gone.
  const form = useSchemaForm({ schema, saved: { email: "" } });
  const stepper = <Stepper activeStep={step} steps={3} />;
  // Given to steps 2 and 3 alone, so the number can't fall below 1. After a skip from 1 to 3 it
  // leads to step 2, where an empty address reads "your mailbox".
  const back = { children: "Back", onClick: () => setStep(step - 1) };

  async function saveEmail() {
    // The 600 ms wait stands for a request, during which `isSaving` shows the loader and disables
    // the skip button. The step changes just when `submit` gives a truthy result; otherwise the
    // user stays at the field.
    if (await form.submit({ onSubmit: () => sleep(600) })) setStep(2);
  }

  return (
    <div className={styles.setup}>
      <div className={styles.step}>
        {step === 1 && (
          <StepFrame
            banner={stepper}
            title="Turn your emails into tickets"
            description="Answer email together with your team, right next to your chats."
            onSubmit={saveEmail}
            primaryButton={{ loading: form.isSaving }}
            secondaryButton={{ disabled: form.isSaving, onClick: () => setStep(3) }}
          >
            <TextField
              control={form.control}
              name="email"
              type="email"
              inputSize="lg"
              labelText="Support address"
              placeholder="help@example.com"
            />
          </StepFrame>
        )}
        {step === 2 && (
          <StepFrame
            banner={stepper}
            title="Set up forwarding"
            onSubmit={() => setStep(3)}
            primaryButton={{}}
            secondaryButton={back}
          >
            <CopyField label="Your inbox address" value="10482@tickets.ruxo.example" />
            <InstructionsList
              steps={[
                `Open the settings of ${form.getValues("email") || "your mailbox"}.`,
                "Add your inbox address under forwarding.",
              ]}
            />
          </StepFrame>
        )}
        {step === 3 && (
          <StepFrame
            banner={stepper}
            title="You're ready"
            description="New conversations will show up in your inbox."
            isLastStep
            onSubmit={() => setStep(1)}
            primaryButton={{}}
            secondaryButton={back}
          />
        )}
      </div>
      <div className={styles.preview}>{step === 3 ? <ChatIllustration /> : <TicketsIllustration />}</div>
    </div>
  );
}

export function EmailSetup() {
  return (
    <ExampleScreen>
      <ForwardingSetup />
    </ExampleScreen>
  );
}
