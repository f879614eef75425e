export function downloadFile({ filename, url }: { filename: string; url: string }): void {
  const link = document.createElement("a");
  link.download = filename;
  link.href = url;
  document.body.append(link);
  link.click();
  link.remove();
}

export function downloadBlob(data: Blob, filename: string): void {
  const url = URL.createObjectURL(data);
  downloadFile({ filename, url });
  // The browser reads the data after the click has returned.
  setTimeout(() => URL.revokeObjectURL(url), 1000);
}
