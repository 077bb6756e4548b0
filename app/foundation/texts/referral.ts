export const referral = {
  Drawer_refer: ['রেফার করে আয় করুন', 'Refer and earn'],
  Got_from_refer: ['রেফার করে পেয়েছেন', 'Earned by referring'],
  Not_Eligible_referral: [
    'দুঃখিত ! এই ফিচারটি ব্যবহার করার জন্য আপনার অন্তত একটি ভেরিফাইড ট্রাক প্রয়োজন। ',
    'Sorry! You are not eligible for referral!',
  ],
  Refer_Button_Text: ['রেফার করুন', 'Refer'],
  Refered_trip: ['আপনার মাধ্যমে ট্রিপ নিয়েছে', 'Took trips through you'],
  referral_Details_1: [
    'আপনার রেফারেল কোডটি শেয়ার করুন আপনার বন্ধুর সাথে।',
    'Share your referral code with your friend.',
  ],
  referral_details_1: ['এখনই রেফার করুন আর জিতে নিন সর্বোচ্চ ', 'Refer now and win up to '],
  referral_Details_2: [
    'আপনার বন্ধুকে রেফারেল কোড ব্যবহার করে Qorvan Owner এ্যাপে রেজিস্ট্রেশন করতে সাহায্য করুন। ',
    'Help your friend register in the Qorvan Owner app with the referral code. ',
  ],
  referral_details_2: [' টাকা পর্যন্ত রেফারেল বোনাস', ' taka referral bonus'],
  referral_Details_3: [
    'রেজিস্ট্রেশন করার ৭ দিনের মধ্যে আপনার বন্ধুকে Qorvan এ্যাপের মাধ্যমে প্রথম ট্রিপটি নিতে উৎসাহিত করুন এবং জিতে নিন আপনার প্রথম রেফারেল বোনাস। ',
    'Encourage your friend to take a first trip with the Qorvan app within 7 days of registering, and win your first referral bonus. ',
  ],
  referral_max_use_1: ['*রেফারেল বোনাস প্রথম ', '*The referral bonus applies to the first '],
  referral_max_use_2: [' জন ট্রিপ সম্পন্নকারীর জন্য প্রযোজ্য', ' people who finish a trip'],
  referral_subText: [
    'আপনার রেফারেল কোড দিয়ে Qorvan Owner অ্যাপে রেজিস্ট্রেশন করে ট্রিপ সম্পন্ন করলে আপনি পাবেন আকর্ষণীয় বোনাস।',
    'When someone registers in the Qorvan Owner app with your referral code and finishes a trip, you get an attractive bonus.',
  ],
} as const;
