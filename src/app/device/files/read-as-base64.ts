/**
 * Reads the file as a data URL and keeps only what follows its comma: 'data:;base64,QQ==' gives
 * 'QQ=='. If nothing follows, the result is an empty string; a read error rejects.
 */
export const readAsBase64 = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
