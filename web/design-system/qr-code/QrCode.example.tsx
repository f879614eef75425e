/*
 * Shows a QR code for a web address, 160 pixels wide.
 */
import { QrCode } from "./QrCode";

export function Address() {
  return <QrCode value="https://aldermoss.example/app" size={160} />;
}
