import { Form } from "../form/Form";
import { useFormValues } from "../form/use-form-values";
import { Input } from "../input/Input";
import { SaveBar } from "./SaveBar";

const saved = { name: "Alder & Moss", city: "Oslo" };
const wait = () => new Promise((resolve) => setTimeout(resolve, 1000));

export function UnderAForm({ onSave = wait }: { onSave?: (values: typeof saved) => Promise<unknown> }) {
  const { values, setValue, isDirty, isSaving, reset, save } = useFormValues({ saved, onSave });
  return (
    <div
      style={{
        position: "relative",
        width: 400,
        padding: "20px 20px 80px",
        overflow: "hidden",
        border: "1px solid var(--border-basic-secondary)",
        borderRadius: "var(--radius-3)",
      }}
    >
      <Form formFooter={<SaveBar isDirty={isDirty} isProcessing={isSaving} onCancel={reset} onSubmit={save} />}>
        <Input
          labelText="Store name"
          value={values.name}
          onChange={({ target }) => setValue("name", target.value)}
          addMarginBottom
        />
        <Input labelText="City" value={values.city} onChange={({ target }) => setValue("city", target.value)} />
      </Form>
    </div>
  );
}
