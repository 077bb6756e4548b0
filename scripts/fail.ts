/** Ends the run with one sentence for whoever started it. */
export const fail = (message: string): never => {
  console.error(`\n${message}`);
  process.exit(1);
};
