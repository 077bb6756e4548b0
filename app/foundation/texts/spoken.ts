// What a screen reader says for a control that shows no text of its own.
export const spoken = {
  Spoken_Back: ['ফিরে যান', 'Back'],
  Spoken_Close: ['বন্ধ করুন', 'Close'],
  Spoken_Clear: ['লেখা মুছুন', 'Clear the text'],
  Spoken_Code: ['কোড লিখুন', 'Enter the code'],
  Spoken_Menu: ['মেনু', 'Menu'],
  Spoken_Call: ['কল করুন', 'Call'],
  Spoken_Map: ['ম্যাপে দেখুন', 'See on the map'],
  Spoken_Info: ['তথ্য', 'Information'],
  Spoken_Zoom_In: ['বড় করে দেখুন', 'Zoom in'],
  Spoken_Zoom_Out: ['ছোট করে দেখুন', 'Zoom out'],
  Spoken_magnify: ['খুঁজুন', 'Search'],
  Spoken_eye: ['দেখান', 'Show'],
  'Spoken_eye-off': ['লুকান', 'Hide'],
  Spoken_send: ['পাঠান', 'Send'],
  'Spoken_calendar-blank': ['তারিখ বাছুন', 'Choose a date'],
  'Spoken_information-outline': ['তথ্য', 'Information'],
} as const;
