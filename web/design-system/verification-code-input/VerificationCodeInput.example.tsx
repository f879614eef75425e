/*
 * Shows a partly filled numeric code and a full text code marked as wrong; neither takes the focus
 * on mount.
 */
import { useState } from "react";
import { VerificationCodeInput } from "./VerificationCodeInput";

export function SixDigits() {
  const [code, setCode] = useState("48");
  return <VerificationCodeInput value={code} onChange={setCode} autoFocus={false} />;
}

export function Invalid() {
  const [code, setCode] = useState("A7XK");
  return <VerificationCodeInput type="text" length={4} error value={code} onChange={setCode} autoFocus={false} />;
}
