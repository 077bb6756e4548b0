export const help = {
  Current_CR_Rating: ['ট্রিপ সম্পন্নের হার', 'Trip completion rate'],
  Current_Rating: ['বর্তমান রেটিং', 'Current rating'],
  FAQ_menubar: ['সাধারণ জিজ্ঞাসা', 'FAQ'],
  Help_menubar: ['সাহায্য', 'Help'],
  Helppage_FAQ: ['সাধারণ জিজ্ঞাসা', 'FAQ'],
  Helppage_Rate_this_app: ['অ্যাপকে রেটিং দিন', 'Rate this app'],
  Helppage_Terms_Condition: ['নীতিমালা', 'Terms & Condition'],
  Helppage_Video_Guide: ['ভিডিও গাইড', 'Video Guide'],
  Privacy_Policy: ['গোপনীয়তা শর্তাবলী', 'Privacy Policy'],
  Terms_condition_menubar: ['নীতিমালা', 'Terms & Condition'],
  VideoGuide_Title: ['কিভাবে Qorvan অ্যাপটি ব্যাবহার করবেন ?', 'How will you use Qorvan App ?'],
} as const;
