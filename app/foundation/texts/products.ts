export const products = {
  Coming_Soon: ['আসছে', 'Coming soon'],
  Guardian_Life_Insurance: ['গার্ডিয়ান লাইফ ইনস্যুরেন্স লিমিটেড', 'Guardian Life Insurance Limited'],
  Insurance_TC1: ['এগিয়ে যাওয়ার দ্বারা আমি', 'By continuing I accept the'],
  Insurance_TC3: ['মেনে নিচ্ছি', 'of the insurance'],
  No_Product_Text1: ['বর্তমানে কোন ', 'There is no '],
  No_Product_Text2: [' নেই', ' right now'],
  Terms_And_Conditions: ['শর্ত ও নিয়মাবলী', 'Terms and Conditions'],
} as const;
